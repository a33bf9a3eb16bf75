namespace Quarnel;

/// <summary>Tests, drives and benchmarks let nothing hollow pass.</summary>
public static class Strictness
{
    /// <summary>From now on every <see cref="Lack"/> in this World is an error.</summary>
    /// <param name="isAnswered">Whether the realm answers a request.</param>
    public static void Begin(Func<MessageId, bool> isAnswered)
    {
        Lack.IsError = true;
        QNetworkClient.Asking += request =>
        {
            if (!isAnswered(request)) Lack.Note("realm's answer to", request.ToString());
        };
    }
}
