namespace Quarnel;

public partial class UIBattlePlayerHeroItem : Component
{
    public bool iconIs3D;

    public virtual void SetInfo(UIBattleHeroInfo? hero) { }
    public void SetIsReserve(bool value) { }
    public void SetClickable(bool value) { }
    public void SetStatus(HeroItemStatus status) { }
    public void InitPress() { }
    public void SetPressable(bool value) { }
    public void InitDrag() { }
}
