/*
 * Checks how a player keeps items, runes, tactics and the teams that defend his chapters. Each
 * test works directly on a Player of its own, without a login, and m_heard notes the item changes
 * it reports.
 */
namespace Quarnel.Tests;

public sealed class CollectionTests : WorldTest
{
    readonly Player m_player = new("1", "anna");
    readonly List<string> m_heard = [];

    public CollectionTests() => m_player.OnPlayerItemChanged += (id, what) => m_heard.Add($"{id} {what}");

    [Fact]
    public void The_last_piece_takes_the_item_away()
    {
        m_player.ModItem("gem", -1);
        Assert.Empty(m_heard);
        m_player.ModItem("gem", 2);
        // Two pieces less three would be -1: the item is removed, and the change is reported once.
        // Taking from an item he doesn't have, as above, reports nothing.
        m_player.ModItem("gem", -3);
        Assert.Null(m_player.GetItem("gem"));
        Assert.Equal(["gem CountChanged", "gem CountChanged"], m_heard);
    }

    [Fact]
    public void An_empty_list_empties_the_runes_and_the_tactics()
    {
        // Both lists are filled first, so that an empty list is seen to replace the old one and
        // not to be ignored.
        m_player.SetRunes([new() { id = 1 }]);
        m_player.SetTactics([new() { id = 2 }]);
        m_player.SetRunes([]);
        m_player.SetTactics([]);
        Assert.Empty(m_player.Runes);
        Assert.Empty(m_player.Tactics);
    }

    [Fact]
    public void A_unit_defends_more_chapters_but_is_listed_once()
    {
        m_player.UpdatePvpChapterInfo(Chapter(1, "fox", "owl"));
        m_player.UpdatePvpChapterInfo(Chapter(2, "owl", "elk"));
        m_player.UpdatePvpChapterInfo(Chapter(3, "bee"));
        // The second info for chapter 3 replaces the first, so "bee" is gone. "owl" and "elk" each
        // defend two chapters but stand once, at the place where they first appear.
        m_player.UpdatePvpChapterInfo(Chapter(3, "elk"));
        Assert.Equal(["fox", "owl", "elk"], m_player.GetDefendIdTeam());
        Assert.Equal(["fox", "owl", "elk"], m_player.GetPvpUseUnitId(2));
        Assert.Null(m_player.GetPvpChapterInfo(6));
    }

    static PvpChapterInfo Chapter(int number, params string[] defenders)
    {
        var chapter = new PvpChapterInfo { chapter = number, defendTeam = new() };
        chapter.defendTeam.units.AddRange(defenders.Select(id => new DefenderUnit { id = id }));
        return chapter;
    }
}
