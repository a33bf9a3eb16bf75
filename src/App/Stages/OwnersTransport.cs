using System.Security.Cryptography;
using Quarnel.Engine;

namespace Quarnel.Cli;

/// <summary>The network of a game with its own realm. To that one, and to nobody else, it shows the key by which the realm tells it from all other programs.</summary>
sealed class OwnersTransport : IHttpTransport
{
    readonly SocketTransport m_network = new();

    public string Key { get; } = RandomNumberGenerator.GetHexString(32);

    /// <summary>Where the realm is; null before it is open.</summary>
    public string? Realm { get; set; }

    public Task<HttpReply> Send(HttpRequest request, Action<float> progress, CancellationToken stop)
    {
        if (Realm is { } realm && request.Address.StartsWith(realm, StringComparison.Ordinal))
            request = request with { Headers = new Dictionary<string, string>(request.Headers) { ["Authorization"] = Key } };
        return m_network.Send(request, progress, stop);
    }
}
