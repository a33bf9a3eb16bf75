namespace Quarnel.Tests;

/// <summary>Never answers what has this in its address.</summary>
sealed class StuckTransport(IHttpTransport rest, string part) : IHttpTransport
{
    public Task<HttpReply> Send(HttpRequest request, Action<float> progress, CancellationToken stop) =>
        request.Address.Contains(part) ? new TaskCompletionSource<HttpReply>().Task : rest.Send(request, progress, stop);
}
