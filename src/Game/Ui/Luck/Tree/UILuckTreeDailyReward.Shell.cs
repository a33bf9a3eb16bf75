/*
 * Only notes a call to SetInfo, and always allows turning back.
 */
namespace Quarnel;

public sealed partial class UILuckTreeDailyReward : Component, ILuckTreeSubView
{
    public void SetInfo(ILuckTreeSubViewInfoProvider value) => Unbuilt.Note("UILuckTreeDailyReward.SetInfo");

    public bool CanTurnBack() => true;
}
