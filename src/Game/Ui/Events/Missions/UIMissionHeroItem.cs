namespace Quarnel;

/// <summary>A hero who may go on a mission.</summary>
public sealed class UIMissionHeroItem : UIBattlePlayerHeroItem
{
    public Node? bonusObj;      // he brings home more
    public UIMissionHeroInfo? missionHeroInfo;

    public override void SetInfo(UIBattleHeroInfo? hero)
    {
        base.SetInfo(hero);
        missionHeroInfo = hero as UIMissionHeroInfo;
        if (missionHeroInfo is null) return;
        heroID = missionHeroInfo.heroId;
        ShowChoice();
    }

    /// <summary>Whether he is going, may go, or is away already.</summary>
    public void ShowChoice()
    {
        if (missionHeroInfo is not { } hero) return;
        SetStatus(hero.selected ? HeroItemStatus.Selected : hero.inMissionProgress ? HeroItemStatus.Invalid : HeroItemStatus.Common);
        bonusObj.Show(hero is { bonusMark: true, selected: false, inMissionProgress: false });
    }
}
