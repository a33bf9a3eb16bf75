/*
 * Keeps the chapter of an arena team; the opponent's id and name are not stored, and SaveTeam only
 * leaves a note.
 */
namespace Quarnel;

public partial class PvpEditTeamSnapshot : BattleEditTeamBasicSnapshot
{
    protected readonly int m_chapter;

    public PvpEditTeamSnapshot(int chapter, string opponentId, string opponentName) => m_chapter = chapter;

    public static PvpEditTeamSnapshot? s_pvpEditTeamSnapshot => null;

    protected void SaveTeam() => Unbuilt.Note("PvpEditTeamSnapshot.SaveTeam");
}
