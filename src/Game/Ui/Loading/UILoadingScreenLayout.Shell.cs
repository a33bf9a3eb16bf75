/*
 * Accepts the calls made on a loading layout without showing anything: SetInfo leaves a note,
 * SameHero says yes to any hero, and the other methods are empty.
 */
namespace Quarnel;

public sealed partial class UILoadingScreenLayout : Component
{
    public GameScreenLoading.LayoutCfg? cfg;

    public void SetInfo(ITask task, string? tipCategory, string? imageCategory, UILoadingHeroInfo? heroInfo) => Unbuilt.Note("UILoadingScreenLayout.SetInfo");
    public void UpdateTask() { }
    public void SetArmy(bool isActive) { }
    public bool SameHero(UILoadingHeroInfo? heroInfo) => true;
    public void OnSliderShowBegin(bool isUpdatingResource) { }
    public void OnSliderShowReady() { }
    public void OnSliderShowEnd() { }
}
