using System.Net;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Extensions;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;
using Quarnel.Engine;

namespace Quarnel.Realm;

/// <summary>Opens a realm to programs on this machine, and ends with it.</summary>
public sealed class RealmServer : IHttpApplication<HttpContext>, IDisposable
{
    static readonly TimeSpan PAUSE = TimeSpan.FromMilliseconds(20);

    const int MOST_TRIES = 20;

    readonly string? m_ownersKey;
    readonly KestrelServer m_server;
    readonly ChatServer m_chat;

    /// <param name="port">Any free one if 0.</param>
    /// <param name="ownersKey">Closes the realm to every program but the one that shows this key.</param>
    public RealmServer(RealmService realm, int port = 0, string? ownersKey = null)
    {
        Realm = realm;
        m_ownersKey = ownersKey;
        for (var tries = 1; ; tries++)
        {
            m_server = Listen(port);
            Address = m_server.Features.GetRequiredFeature<IServerAddressesFeature>().Addresses.Single() + "/";
            try
            {
                m_chat = new(realm.Chat, ChatHouse.PortBeside(new Uri(Address).Port));
                return;
            }
            catch (IOException) when (port == 0 && tries < MOST_TRIES) { Stop(); }      // the port beside a free one may be taken
        }
    }

    public RealmService Realm { get; }

    /// <summary>How long a message set waits for the one before it.</summary>
    public TimeSpan Patience { get; init; } = TimeSpan.FromSeconds(10);

    /// <summary>Ends in "/".</summary>
    public string Address { get; }

    public void Dispose()
    {
        m_chat.Dispose();
        Stop();
        Realm.Dispose();
    }

    KestrelServer Listen(int port)
    {
        var options = new KestrelServerOptions { Limits = { MaxRequestBodySize = Limits.MOST_BYTES } };
        options.Listen(IPAddress.Loopback, port);
        var sockets = new SocketTransportFactory(Options.Create(new SocketTransportOptions()), NullLoggerFactory.Instance);
        var server = new KestrelServer(Options.Create(options), sockets, NullLoggerFactory.Instance);
        server.StartAsync(this, CancellationToken.None).GetAwaiter().GetResult();
        return server;
    }

    void Stop()
    {
        m_server.StopAsync(CancellationToken.None).GetAwaiter().GetResult();
        m_server.Dispose();
    }

    HttpContext IHttpApplication<HttpContext>.CreateContext(IFeatureCollection features) => new DefaultHttpContext(features);
    void IHttpApplication<HttpContext>.DisposeContext(HttpContext context, Exception? exception) { }

    async Task IHttpApplication<HttpContext>.ProcessRequestAsync(HttpContext context)
    {
        if (!IsWelcome(context.Request))
        {
            context.Response.StatusCode = StatusCodes.Status403Forbidden;
            return;
        }
        using var body = new MemoryStream();
        await context.Request.Body.CopyToAsync(body, context.RequestAborted);
        var headers = context.Request.Headers.ToDictionary(static header => header.Key, static header => header.Value.ToString());
        var reply = await Answer(new(context.Request.Method, context.Request.GetEncodedUrl(), headers, body.ToArray()), context.RequestAborted);
        context.Response.StatusCode = reply.Status;
        context.Response.ContentLength = reply.Body.Length;
        await context.Response.Body.WriteAsync(reply.Body, context.RequestAborted);
    }

    /// <summary>The player's browser only opens pages, and says nothing of their origin. A page from elsewhere that asks here does, or comes under a name that somebody points here.</summary>
    bool IsWelcome(Microsoft.AspNetCore.Http.HttpRequest request) => request.Host.Host is "127.0.0.1" or "localhost" && !request.Headers.ContainsKey("Origin")
        && (m_ownersKey is null || request.Headers.Authorization == m_ownersKey || RealmService.IsPage(request.Method, request.Path));

    /// <summary>A client sends without waiting, so a message set may overtake the one before it.</summary>
    async Task<HttpReply> Answer(Engine.HttpRequest request, CancellationToken stop)
    {
        for (var waited = TimeSpan.Zero; waited < Patience; waited += PAUSE)
        {
            if (Realm.TryAnswer(request) is { } reply) return reply;
            await Task.Delay(PAUSE, stop);
        }
        return RealmService.GiveUp();
    }
}
