namespace Quarnel;

/// <summary>A hero who may go on a mission.</summary>
public sealed class UIMissionHeroItem : UIBattlePlayerHeroItem
{
    public UIMissionHeroInfo? missionHeroInfo;

    public override void SetInfo(UIBattleHeroInfo? hero)
    {
        base.SetInfo(hero);
        missionHeroInfo = hero as UIMissionHeroInfo;
        if (missionHeroInfo is { } offered) heroID = offered.heroId;
    }
}
