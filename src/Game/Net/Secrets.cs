using System.Text;

namespace Quarnel;

/// <summary>Keeps what identifies the player's session out of texts that come from outside and go to the log.</summary>
sealed class Secrets
{
    public const string MASK = "***";

    readonly HashSet<string> m_known = [];

    public void Keep(string? secret)
    {
        if (string.IsNullOrEmpty(secret)) return;
        m_known.Add(secret);
        m_known.Add(Uri.EscapeDataString(secret));
    }

    public string Hide(string text)
    {
        foreach (var secret in m_known.OrderByDescending(secret => secret.Length)) text = text.Replace(secret, MASK);
        return text;
    }

    /// <summary>A server's answer as far as it may be shown: error pages and plain words. Documents and packed bytes may hold a session in any form.</summary>
    public string Describe(byte[] answer)
    {
        var text = Encoding.UTF8.GetString(answer);
        var isPlain = text.AsSpan().TrimStart() is not ['{' or '[' or '"', ..] && !text.Any(letter => letter == '\uFFFD' || char.IsControl(letter) && !char.IsWhiteSpace(letter));
        return isPlain ? Hide(text) : $"<{answer.Length} bytes>";
    }
}
