namespace Quarnel.Engine;

public sealed record HttpRequest(string Method, string Address, IReadOnlyDictionary<string, string> Headers, byte[] Body)
{
    /// <summary>A longer reply counts as failed, before it fills the memory.</summary>
    public int MostBytes { get; init; } = 256 << 20;
}

/// <param name="Status">400 and above count as failed.</param>
/// <param name="Headers">Names in any letter case.</param>
public sealed record HttpReply(int Status, byte[] Body, IReadOnlyDictionary<string, string>? Headers = null)
{
    public string Reason { get; init; } = Status < 400 ? "OK" : "Error";
}

/// <summary>Carries a World's requests. A failure to reach the other side is the task's exception.</summary>
public interface IHttpTransport
{
    /// <param name="progress">Takes the received share, 0 to 1, from any thread.</param>
    Task<HttpReply> Send(HttpRequest request, Action<float> progress, CancellationToken stop);
}

/// <summary>Asks a function instead of a server: its replies are there at the next frame's start.</summary>
public sealed class FunctionTransport(Func<HttpRequest, HttpReply> answer) : IHttpTransport
{
    public Task<HttpReply> Send(HttpRequest request, Action<float> progress, CancellationToken stop)
    {
        try { return Task.FromResult(answer(request)); }
        catch (Exception e) { return Task.FromException<HttpReply>(e); }
    }
}
