/*
 * Registers the bust model of hero_id as the sole statue and leaves loading and rising to the base
 * class.
 */
namespace Quarnel;

/// <summary>The bust of whoever was beaten here.</summary>
public sealed class CampaignNodeStatue : CampaignNodeBasicStatue
{
    public const int DEFAULT_TAG = 0;

    public string hero_id = "";

    protected override bool CtrlSymbols => false;

    protected override bool CtrlAnimation => false;

    protected override int CurrentStatue => DEFAULT_TAG;

    protected override void OnAwake()
    {
        // Without a hero definition the component removes itself before it subscribes to anything.
        if (HeroMgr.GetDef(hero_id) is not { } hero)
        {
            DestorySelf();
            return;
        }
        // Registered before the base class subscribes, so that Init finds the bust and gives it an
        // anchor.
        AddStatue(DEFAULT_TAG, hero.bustModel, isBoss: false, bossDelay: 0, awakeningType: null);
        base.OnAwake();
    }
}
