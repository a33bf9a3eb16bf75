/*
 * Announces an awakening that has just been gained. OnOpen writes the title and ability from the
 * info, then hands the model to Present in the base class for the stage. Closing shuts the dialog
 * first and then lets AwakeningMgr lead back to the hero. Without a new hero nothing is written or
 * staged.
 */
namespace Quarnel;

/// <summary>Stands in for the report of a trial that is won: the hero in his new look, and his new ability.</summary>
public sealed class GameDialogHeroAwakenedEx : AwakeningStageDialog, IGameDialog<UIHeroSummonedInfo>
{
    public Label labelTitle = null!, labelAbility = null!, labelDetail = null!;
    public Picture iconAbility = null!;

    public void OnOpen(UIHeroSummonedInfo info)
    {
        if (info.newHero is not { } hero) return;
        labelTitle.Text = UIUtility.Format(UIUtility.GetLocal("AWAKENING/AWAKENED"), UIUtility.GetLocal(HeroMgr.GetDef(hero.id)?.DisplayName ?? ""));
        if (AbilityData.GetAbilityData(AwakeningMgr.GetAwakeningAbilityName(hero.id, info.awakeningType)) is { } ability)
        {
            // Described at level 1. The Hero is built from the record only to supply stats for the
            // text.
            var gained = AwakeningTrialAbility.Of(info.awakeningType, ability, 1, new ArmyStats(new Hero(hero), 0));
            labelAbility.Text = gained.abilityTitle;
            labelDetail.Text = gained.abilityDesc;
            UIUtility.SetImage(iconAbility, gained.abilityIcon);
        }
        // Stands outside the ability check, so the hero appears even when his ability has no data.
        Present(info.model, info.awakeningType, scale: 1);
    }

    protected override void HandleCloseClick()
    {
        GameUI.CloseDialog("HeroAwakenedEx");
        AwakeningMgr.ReturnToHero();
    }
}
