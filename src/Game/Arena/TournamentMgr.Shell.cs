/*
 * Answers questions about the tournament with fixed values: it is not active, no time remains, and
 * there are no mirror heroes. Only the icons, the frame's colour and the token's tips are looked
 * up elsewhere, anew at each call. Actions either do nothing or pass their own name to
 * Unbuilt.Note, so no call here changes the answer of a later one.
 */
namespace Quarnel;

public sealed partial class TournamentMgr
{
    public static TournamentMgr Instance => World.State<TournamentMgr>();

    public void SendUpdate() { }

    public event Action? OnUpdate;

    public bool IsNotice => false;

    public void ReqUpdate() { }

    public bool GetTournamentActive() => false;

    public float GetRemainingTime() => 0;

    public bool NeedIntervalUpdate() => false;

    public bool InBanReady() => false;

    public bool InDeployReady() => false;

    /// <summary>
    /// The empty string goes along as the fallback, so a caller should be ready for an icon without
    /// a name.
    /// </summary>
    public string GetIcon() => GameCore.Configuration.Get("TournamentIconStr", "");

    public string GetFrameIcon() => GameCore.Configuration.Get("TournamentIconFrameStr", "");

    public Vector4 GetFrameIconColor() => GameCore.Configuration.GetColor("TournamentIconFrameColor");

    public void OpenView() => Unbuilt.Note("TournamentMgr.OpenView");

    public UIResTipsInfo? GetTournamentTokenTipsInfo() => SnapshotUtility.GetResRateTips(ResourceType.ResTournamentToken);

    public int GetBattleRemainingTime() => 0;

    /// <summary>
    /// Null for every id, so a caller has to check before it reads the hero.
    /// </summary>
    public MemHero? GetTournamentMemHero(string heroId) => null;

    public Hero? GetOwnMirrorHero(string heroId) => null;

    public void ResetManualPerson() { }

    public void UpdateDefender(int slot, DefenderInfo defender) => Unbuilt.Note("TournamentMgr.UpdateDefender");

    public int GetDeployRemainingTime(bool inDeployScene) => 0;

    /// <summary>
    /// Each call makes a new empty list, so a caller may fill it without touching another's.
    /// </summary>
    public List<string> GetDisableDefenderHeroes(int slot) => [];

    public int CalcLocalTeamPower(List<string> team) => 0;

    public UIBattlePveHeroInfo? GetMirrorHeroTips(string heroId) => null;

    public void ChangeAwakeningAbilityInTournamentHeroes(string heroId, string type) => Unbuilt.Note("TournamentMgr.ChangeAwakeningAbilityInTournamentHeroes");

    public bool CheckEnable() => false;
    public void Reload(long startTime, long endTime, int applyTime, TournamentGlobalPhase phase, int count, bool hasApply) => Unbuilt.Note("TournamentMgr.Reload");
}
