using System.Collections.Immutable;
using System.Text;
using static Quarnel.ChatLink;

namespace Quarnel;

/// <summary>What other players have written. It may hold anything, and has to stay their words.</summary>
public static class PlayerText
{
    /// <summary>Begins what somebody has typed.</summary>
    public const string TYPED = "<P>";

    /// <summary>The links that players' programs write when something happens. All others come from the realm alone.</summary>
    static readonly FrozenSet<string> LINKS_OF_PLAYERS =
    [
        TYPE_REPLAY, TYPE_HERO, TYPE_RECRUIT, TYPE_DAILYCHALLENGE, TYPE_ALLIANCECAMPAIGN, TYPE_DAILYCHALLENGE_REPLAY, TYPE_INSTANT_REPLAY, TYPE_AWAKEN_SUCCESS, TYPE_ALLIANCE_INVITE,
        TYPE_SPECIAL_CHALLENGE, TYPE_TV_LIKE, TYPE_TV_GEM_CLAIM, TYPE_THANKSGIVING_CODE, TYPE_RECEIVED_RARE_ITEM,
    ];

    static readonly ImmutableArray<string> NOTICES_OF_MEMBERS = ["#LOC_ALLIANCE/MSG_JOIN#", "#LOC_ALLIANCE/MSG_LEAVE#", "ReloadAC#LOC_ALLIANCE/MSG_CAMPAIGN_COMPLETE#LOC_"];

    /// <summary>Without codes for colour and weight and without what nobody sees; emoji stay.</summary>
    /// <param name="most">Longer ones are cut.</param>
    /// <param name="keepsLines">Line breaks stay, as in a letter.</param>
    public static string Clean(string text, int most = int.MaxValue, bool keepsLines = false)
    {
        var clean = new StringBuilder(text.Length);
        foreach (var letter in Markup.Strip(text).EnumerateRunes())
            if (letter.Value == '\n' && keepsLines || !HiddenLetters.Has(letter)) clean.Append(letter);
        return Cut(Markup.Strip(clean.ToString()), most);
    }

    /// <summary>Never leaves half of a character.</summary>
    public static string Cut(string text, int most)
    {
        if (text.Length <= most) return text;
        return text[..(most > 0 && char.IsHighSurrogate(text[most - 1]) ? most - 1 : most)];
    }

    /// <summary>Something that players' programs write in the game's own name.</summary>
    public static bool IsNotice(string text) => LINKS_OF_PLAYERS.Contains(KindOf(text)) || NOTICES_OF_MEMBERS.Any(text.StartsWith);

    /// <summary>The text as a player may send it: what only the realm can say becomes his plain words.</summary>
    public static string Disarm(string text) => !text.StartsWith('<') || text.StartsWith(TYPED) || LINKS_OF_PLAYERS.Contains(KindOf(text)) ? text : TYPED + text;

    /// <summary>The first word of a link; empty for any other text.</summary>
    static string KindOf(string text) => ParseMsgParameters(text, out _) is { } link ? link[0] : "";
}
