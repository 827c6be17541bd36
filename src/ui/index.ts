// Only `format` stands by itself: rules and the local site write figures too, without any view.
export { AlertText } from "./AlertText";
export { ArrowLink } from "./ArrowLink";
export { adjustable } from "./adjustable";
export { alpha } from "./alpha";
export { Btn } from "./Btn";
export { ButtonGroup } from "./ButtonGroup";
export { bg } from "./bg";
export { Card } from "./Card";
export { changeTone, returnTone } from "./changeTone";
export { type ThemeTokens, useColors, useTokens } from "./colors";
export { EmptyBox } from "./EmptyBox";
export { exactWidth } from "./exactWidth";
export { FavouriteStar } from "./FavouriteStar";
export { Figure } from "./Figure";
export { FigureRow } from "./FigureRow";
export { type FigureTile, FigureTiles } from "./FigureTiles";
export { F } from "./fonts";
export { Field } from "./form/Field";
export { FormScroll } from "./form/FormScroll";
export { fieldBox } from "./form/fieldBox";
export { Input } from "./form/Input";
export { Labelled } from "./form/Labelled";
export { NumberField } from "./form/NumberField";
export { RangeSlider } from "./form/RangeSlider";
export { SelectField } from "./form/SelectField";
export { TickBox } from "./form/TickBox";
export {
  type FrameDialog,
  type FrameServices,
  type PageScroll,
  ProtoProvider,
  usePageScroll,
  useProto,
} from "./frameServices";
export { GoldDisc } from "./GoldDisc";
export { go } from "./go";
export { Heading } from "./Heading";
export { HeldPlace } from "./HeldPlace";
export { HeldRoom } from "./HeldRoom";
export { InSight } from "./InSight";
export { InTurn } from "./InTurn";
export { BrandLogo } from "./icons/BrandLogo";
export { EngineIcon } from "./icons/EngineIcon";
export { Icon } from "./icons/Icon";
export { IMG } from "./icons/images";
export { Lucide } from "./icons/Lucide";
export type { LucideName } from "./icons/lucideIcons";
export type { IconName } from "./icons/protoIcons";
export { SvgX } from "./icons/SvgX";
export { KLINE_THEME, type KlineColors } from "./klineTheme";
export { LabelValue } from "./LabelValue";
export { LongList } from "./LongList";
export { linkTo } from "./linkTo";
export { ModalLayer } from "./ModalLayer";
export { NumberDisc } from "./NumberDisc";
export { Opener } from "./Opener";
export { OptionBtn } from "./OptionBtn";
export { PageTitle } from "./PageTitle";
export { LARGE_FONT, Pairs } from "./Pairs";
export { pageSheets } from "./pageSheets";
export { ReadTogether } from "./ReadTogether";
export { RoomFor } from "./RoomFor";
export { StatePanel } from "./StatePanel";
export { sidewaysDrag } from "./sidewaysDrag";
export { Tag } from "./Tag";
export { TapGuard } from "./TapGuard";
export { Tappable } from "./Tappable";
export { type Theme, ThemeProvider, useTheme } from "./ThemeProvider";
export { AutoTable } from "./table/AutoTable";
export { dayAboveTime } from "./table/dayAboveTime";
export { inTwoLines } from "./table/inTwoLines";
export { SiteTable } from "./table/SiteTable";
export { TableText } from "./table/TableText";
export { figures, sentence, text } from "./text";
export { themed } from "./themed";
export { thumbRoom } from "./thumbRoom";
export { tint } from "./tint";
export { useAnnounced } from "./useAnnounced";
export { useLocalTime } from "./useLocalTime";
export { useNow } from "./useNow";
export { usePick } from "./usePick";
export { useShare } from "./useShare";
export { useSheet } from "./useSheet";
