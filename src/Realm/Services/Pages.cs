using System.Net;
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>The few pages that the game opens in the player's browser. They ask nothing of him and keep nothing.</summary>
static class Pages
{
    const string GROUP = "PAGE/";

    /// <summary>Null when there is no page of this name.</summary>
    public static string? Find(string name)
    {
        var key = GROUP + name.ToUpperInvariant();
        if (!GameTexts.All.TryGetValue(key + "_TITLE", out var title) || !GameTexts.All.TryGetValue(key + "_TEXT", out var text)) return null;
        var paragraphs = string.Concat(text.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => $"<p>{WebUtility.HtmlEncode(line)}</p>"));
        return $$"""
            <!doctype html><html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
            <title>{{WebUtility.HtmlEncode(title)}}</title>
            <style>
            body { background: #241A2B; color: #3A2420; font: 1.2rem/1.6 sans-serif; margin: 0; padding: 8vh 5vw }
            main { background: #F1E5CA; border: 4px solid #D9A441; border-radius: 14px; box-shadow: 0 0 0 6px #46344A; margin: auto; max-width: 36rem; padding: 1rem 2.5rem 2rem }
            </style>
            <main><h1>{{WebUtility.HtmlEncode(title)}}</h1>{{paragraphs}}</main></html>
            """;
    }
}
