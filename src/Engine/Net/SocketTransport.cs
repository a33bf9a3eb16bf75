namespace Quarnel.Engine;

/// <summary>Real HTTP. Cookies stay the game's own business.</summary>
public sealed class SocketTransport : IHttpTransport
{
    const int PIECE = 64 * 1024;

    [ProcessWide("one pool of connections, safe from every thread")]
    static readonly HttpClient s_client = new(new SocketsHttpHandler { UseCookies = false, PooledConnectionLifetime = TimeSpan.FromMinutes(5) }) { Timeout = Timeout.InfiniteTimeSpan };

    public async Task<HttpReply> Send(HttpRequest request, Action<float> progress, CancellationToken stop)
    {
        using var message = Translate(request);
        using var reply = await s_client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, stop).ConfigureAwait(false);
        var body = await Receive(reply.Content, request.MostBytes, progress, stop).ConfigureAwait(false);
        var headers = reply.Headers.Concat(reply.Content.Headers)
            .ToDictionary(header => header.Key, header => string.Join(",", header.Value), StringComparer.OrdinalIgnoreCase);
        return new((int)reply.StatusCode, body, headers) { Reason = reply.ReasonPhrase ?? "" };
    }

    static HttpRequestMessage Translate(HttpRequest request)
    {
        var message = new HttpRequestMessage(new(request.Method), request.Address);
        if (request.Method != "GET") message.Content = new ByteArrayContent(request.Body);
        foreach (var (name, value) in request.Headers)
            if (!message.Headers.TryAddWithoutValidation(name, value)) message.Content?.Headers.TryAddWithoutValidation(name, value);
        return message;
    }

    static async Task<byte[]> Receive(HttpContent content, int most, Action<float> progress, CancellationToken stop)
    {
        var expected = content.Headers.ContentLength ?? 0;
        await using var from = await content.ReadAsStreamAsync(stop).ConfigureAwait(false);
        using var all = new MemoryStream();
        var piece = new byte[PIECE];
        while (await from.ReadAsync(piece, stop).ConfigureAwait(false) is > 0 and var length)
        {
            if (all.Length + length > most) throw new IOException($"The reply is longer than {most >> 20} MB.");
            all.Write(piece, 0, length);
            if (expected > 0) progress(Math.Min(1, (float)all.Length / expected));
        }
        return all.ToArray();
    }
}
