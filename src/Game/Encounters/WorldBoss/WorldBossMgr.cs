/*
 * Gives screens and the ranking snapshot one place to read the current world boss from. The
 * instance is made on first use and kept in World.State. Icon and colours come from the campaign's
 * Row, with defaults while there is none; the boss's health comes from Enemies together with
 * m_record. DataUpdate tells the listeners to read again.
 */
namespace Quarnel;

/// <summary>The boss of all players. It never draws; screens listen to <see cref="OnDataUpdate"/>.</summary>
public sealed partial class WorldBossMgr : SharedBossMgr, IBattleWorldBossSetupInfoProvider
{
    sealed class Shared { public WorldBossMgr? s_instance; }

    public event Action? OnDataUpdate;

    public static WorldBossMgr Instance =>
        World.State<Shared>().s_instance.OrNone() ?? (World.State<Shared>().s_instance = Node.Kept("WorldBossCampaignMgr").Add<WorldBossMgr>());

    public string campaignId => m_campaignId;
    public int food => SideBattle.Food;
    public int foodCapacity => PlayerMgr.GetResourceLimit(ResourceType.ResFoodCurrency);

    protected override ResWorldBossCampaign? Row => MgrResWorldBossCampaign.GetWorldBossCampaign(m_campaignId);

    public int GetCurrentWorldBossChapter() => m_chapter;
    public string GetCurrentWorldBossIcon() => Row?.icon ?? "";
    public string GetCurrentWorldBossIconFrame() => Row?.iconFrame ?? "";
    public Vector4 GetCurrentWorldBossIconFrameColor() => Row?.iconFrameColor ?? Vector4.One;
    public bool GetCampaignActive() => GetRemainingTime() > 0;

    /// <summary>Whether the player may meet such a boss at all.</summary>
    public bool CanWorldBossCampaign()
    {
        if (PlayerMgr.GetLocalPlayer() is not { } player) return false;
        var level = GameCore.Configuration.GetInt("WorldBossCampaignLevelLimit", 0);
        // Either way in is enough. A limit of 0 or less turns the level way off, so that only the
        // finished unlock node counts.
        if (level >= 1 && player.level >= level) return true;
        var stop = GameCore.Configuration.Get("WorldBossCampaignUnlockNode", "");
        return stop != "" && CampaignMgr.IsCampaignFinished(stop, checkStar: false);
    }

    /// <summary>The boss's health that is left, in percent.</summary>
    public override float GetProgress()
    {
        var boss = Enemies.LastOrDefault(static enemy => enemy.IsBoss)?.UnitId;
        // An hp of 0 has to end here, because it is the divisor below.
        if (boss is null || m_record.enemyHeroes.Find(hero => hero.heroId == boss) is not { hp: not 0 } state) return 0;
        var left = (state.hp - (float)state.casualty) * 100;
        var percent = left / state.hp;
        // Any remainder adds a whole point: hp 1000 with casualty 999 leaves 100, which is 0.1
        // percent and becomes 1.1. Hp 400 with casualty 100 divides evenly and stays 75.
        if (left % state.hp > 0) percent++;
        // A casualty of 1 out of 1000 would come to 100.9, and one above the hp would fall below
        // zero.
        return Math.Clamp(percent, 0, 100);
    }

    public List<UIGameThingInfo>? GetLoots() => Row?.GetLoots();

    public UIBattlePveHeroInfo? GetWorldBossUIInfo(bool bossPartner)
    {
        var found = Enemies.Find(enemy => bossPartner ? enemy.IsBossPartner : enemy.IsBoss);
        return found is null ? null : EnemyCard.Of(found);
    }

    public UICampaignBaseInfo? GetCampaignInfo() => Present<UIWorldBossCampaignInfo>();

    public void DataUpdate()
    {
        CampaignMgr.Instance.NotifyEntranceUpdate(UIEntranceType.WorldBoss);
        OnDataUpdate?.Invoke();
    }
}
