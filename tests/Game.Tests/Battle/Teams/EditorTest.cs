/*
 * Shared ground for the tests that work the team editor by hand. Edit opens the campaign editor on
 * a Company, a snapshot that the test keeps in Team and can alter while the screen is up. Slots
 * and reserve are then found by unit id, input goes through Tap, Drag and Touch, and the results
 * are read back from the screen as short names. Each input helper also steps some frames, so that
 * the screen has reacted before the next check.
 */
using System.Numerics;

namespace Quarnel.Tests;

/// <summary>A player in the team editor, with the saved team of the road.</summary>
public abstract class EditorTest : TownTest
{
    protected const string WENNA = "Hero_Wenna", BRANN = "Hero_Brann", SORREL = "Hero_Sorrel", MAREN = "Hero_Maren";
    protected const string BOAR = "Troop_Boar", SPELL = "Spell_0001";

    protected sealed class Company(TeamBaseInfo? team) : BattleEditTeamCostTroopSnapshot(team)
    {
        public List<string> Used = [];
        public int Confirmed;

        /// <summary>
        /// Units named in Used count as serving elsewhere; a test fills the list to make them
        /// unavailable.
        /// </summary>
        public override List<string> GetUsedIds() => Used;

        /// <summary>
        /// The count goes up before the comparison, so the answer is true from the first call on
        /// and a test can tell how often a team set out.
        /// </summary>
        public override bool TurnForward() => ++Confirmed > 0;

        protected override void SetSlotInfo()
        {
            base.SetSlotInfo();
            // The guardian slot is shown here so that its lock can be tapped.
            m_slotInfo.SetShow(EditTeamFilter.Guardians, true);
        }
    }

    protected Company Team = null!;

    protected GameScreenBasicEditTeam Editor => The<GameScreenBasicEditTeam>();

    protected List<UIBattlePlayerHeroItem> HeroSlots => Editor.grideSelected!.Node.GetAllDown<UIBattlePlayerHeroItem>();

    /// <summary>The heroes in the slots, as the screen has them: "Brann Wenna".</summary>
    protected string Heroes => string.Join(" ", HeroSlots.Where(slot => slot.heroID != "").Select(slot => NameOf(slot.heroID)));

    protected string Troops => string.Join(" ", Editor.grideTroopSelected!.Node.GetAllDown<UITroop3DItem>()
        .Where(slot => slot.troopId != "").Select(slot => NameOf(slot.troopId)));

    protected static string Owned(string design) => AllOwned(design)[0];

    /// <summary>
    /// Units are fetched by class and then narrowed to one design, because a player may own several
    /// of the same kind, each with its own id.
    /// </summary>
    protected static List<string> AllOwned(string design) =>
        [.. HeroMgr.GetAllUnit(HeroMgr.GetUnitClass(design))!.Select(unit => unit.info.id).Where(id => HeroMgr.GetDefIdFromHeroId(id) == design)];

    protected static Company TeamOf(params string[] ids)
    {
        var team = new TeamBaseInfo();
        team.AddUnits(ids);
        return new(team);
    }

    protected void Edit(params string[] ids)
    {
        Team = TeamOf(ids);
        ClientContext.Instance.SwitchIn(ContextNodeType.CampaignEditTeam, new() { Snapshot = Team });
        UntilScreen("BattlePveEditTeam");
    }

    /// <summary>
    /// Single makes this fail if the unit is missing from the reserve now on show or is there
    /// twice, so the right tab has to be open first.
    /// </summary>
    protected Node Reserve(string id) => Editor.heroWrapHelper.Node.GetAllDown<UIBattlePlayerHeroItem>().Single(item => item.heroID == id).Node;

    protected Node Slot(string id) => HeroSlots.Single(slot => slot.heroID == id).Node;

    protected void Tap(Node control)
    {
        Game.Hand.Click(control);
        Game.Step(10);
    }

    /// <summary>
    /// The button of a tab that is not open carries the suffix, so "troops" taps "troopsOff".
    /// </summary>
    protected void Tab(string filter) => Tap(Editor.Node.Find(filter + "Off")!);

    protected void Drag(Node from, Vector2 to)
    {
        Game.Hand.Drag(Ui.Testing.UiHost.CentreOf(from), to);
        Game.Step(5);
    }

    protected void Drag(Node from, Node to) => Drag(from, Ui.Testing.UiHost.CentreOf(to));

    /// <summary>
    /// Sends one raw input event at the middle of the node. A Down stays held until the test sends
    /// an Up, which is how holding and unfinished drags are made.
    /// </summary>
    protected void Touch(InputKind kind, Node on, int frames)
    {
        Input.Push(new(kind) { Place = Ui.Testing.UiHost.CentreOf(on) });
        Game.Step(frames);
    }

    protected bool ShowsText(string key, params object[] with) => Shows(UIUtility.Format(UIUtility.GetLocal(key), with));

    /// <summary>
    /// Takes the part after the first underscore: "Hero_Brann" gives "Brann". A design id without
    /// an underscore would throw.
    /// </summary>
    static string NameOf(string id) => HeroMgr.GetDefIdFromHeroId(id).Split('_')[1];
}
