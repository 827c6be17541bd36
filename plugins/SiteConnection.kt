package com.halvoquin.app

import android.content.Context
import com.facebook.react.modules.network.OkHttpClientProvider
import java.util.concurrent.TimeUnit.SECONDS
import okhttp3.ConnectionPool
import okhttp3.Dispatcher
import okhttp3.RequestBody
import okhttp3.RequestBody.Companion.toRequestBody
import okio.BufferedSink

/** Fits the toolkit's network layer, which has no limits of its own, to a phone's lines. */
fun setUpSiteConnection(context: Context) {
  OkHttpClientProvider.setOkHttpClientFactory {
    OkHttpClientProvider.createClientBuilder(context)
      // Then the site's next address is tried.
      .connectTimeout(8, SECONDS)
      // All requests share one connection, which can die in silence: in a tunnel, or while the phone sleeps.
      .pingInterval(10, SECONDS)
      // Many servers end an idle one after 5 seconds, at worst just as a change goes out.
      .connectionPool(ConnectionPool(5, 4, SECONDS))
      // Prices don't wait for the bars of many bots.
      .dispatcher(Dispatcher().apply { maxRequestsPerHost = 20 })
      .addInterceptor { chain ->
        val request = chain.request()
        val body = request.body ?: if (request.method == "DELETE") NOTHING else null
        chain.proceed(request.newBuilder().method(request.method, body?.let(::SentOnce)).build())
      }
      .build()
  }
}

private val NOTHING = ByteArray(0).toRequestBody()

/** A change whose answer was lost may have been made: the app finds out before it is asked for again. */
private class SentOnce(private val body: RequestBody) : RequestBody() {
  override fun contentType() = body.contentType()
  override fun contentLength() = body.contentLength()
  override fun writeTo(sink: BufferedSink) = body.writeTo(sink)
  override fun isOneShot() = true
}
