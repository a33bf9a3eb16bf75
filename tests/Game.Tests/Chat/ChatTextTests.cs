/*
 * Checks text at the places where a foreign value could do harm: inside links, in shown sentences,
 * and in file names and saved likes. Each test calls the functions directly, without opening a
 * window.
 */
namespace Quarnel.Tests;

/// <summary>What the chat writes, to others and into the player's folder.</summary>
public sealed class ChatTextTests : WorldTest
{
    [Fact]
    public void A_value_cannot_end_the_link_that_carries_it()
    {
        // The first value holds both ">" and ":", yet the later values keep their places and
        // nothing is left over.
        var link = ChatLink.ParseMsgParameters(ChatMgr.ContructData("recruit", ["Bread > cake: come!", "J", "Weir Folk"]), out var rest);
        Assert.Equal(("recruit", "J", "Weir Folk", ""), (link![0], link[^2], link[^1], rest));
    }

    /// <summary>
    /// The joiner U+200D stays, as some scripts need it; the override, tag, zero-width space and
    /// control character go.
    /// </summary>
    [Fact]
    public void A_line_holds_neither_codes_nor_what_turns_the_others_round() =>
        Assert.Equal("The bread\u200dis out", PlayerText.Clean("\u202eThe [b]bread\u200d\u200bis\u0007 out"));

    [Fact]
    public void A_name_from_right_to_left_does_not_turn_the_sentence_round()
    {
        // Only the Arabic name is wrapped in isolating marks.
        Assert.Equal("\u2068سارة\u2069 of Weir Folk has 3.", UIUtility.Format("{0} of {1} has {2}.", "سارة", "Weir Folk", 3));
    }

    /// <summary>
    /// Letters, digits, "-" and "_" stay; the other characters here become percent codes, such as
    /// "/" to "%2F".
    /// </summary>
    [Theory]
    [InlineData("../7", "%2E%2E%2F7_chat_like.json")]
    [InlineData("C:\\7", "C%3A%5C7_chat_like.json")]
    [InlineData("User-7_b", "User-7_b_chat_like.json")]
    public void An_id_from_a_server_leads_to_no_other_folder(string id, string file)
    {
        MgrLikeTwice.Init(id);
        MgrLikeTwice.SaveLikeUser("900007");
        Assert.Equal("900007;1\n", Files.ReadText(file));
    }

    [Fact]
    public void A_like_of_the_last_day_of_the_year_is_not_one_of_the_first()
    {
        // The number after the semicolon is the day of the year. Today is day 1, so 365 has
        // lapsed.
        Files.WriteText("7_chat_like.json", "900007;365\n900008;1\n");
        MgrLikeTwice.Init("7");
        MgrLikeTwice.InitLikeList();
        Assert.Equal((false, true), (PlayerMgr.Instance.HasLiked("900007"), PlayerMgr.Instance.HasLiked("900008")));
    }
}
