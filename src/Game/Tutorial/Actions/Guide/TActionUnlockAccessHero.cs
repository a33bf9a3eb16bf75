namespace Quarnel;

/// <summary>Has the player choose the first hero in the temple whom he could wake. Without one there is nothing to do.</summary>
public sealed class TActionUnlockAccessHero : TActionRequireButton
{
    public override void Execute()
    {
        if (HeroMgr.AllHeroDef.FirstOrDefault(CanUnlock) is not { } hero)
        {
            ActionComplete();
            return;
        }
        m_message = "";
        m_style = UITutorialText.Style.Text;
        m_button = $"HeroTempleSelect_{hero.id}";
        base.Execute();
    }

    static bool CanUnlock(HeroDef def)
    {
        if (HeroMgr.GetUnit(def.id, create: false) is { } hero && PlayerMgr.GetLocalPlayer()?.HeroMgr.IsHeroSummoned(def.id) == true)
            return hero.info.state == HeroState.HERO_STATE_STATUE;
        var stones = PlayerMgr.GetLocalPlayer()?.GetItem(ItemMgr.GetStoneId(def.id))?.number ?? 0;
        return stones >= HeroMgr.GetStarSummonNeed(def.defaultStarRating);
    }
}
