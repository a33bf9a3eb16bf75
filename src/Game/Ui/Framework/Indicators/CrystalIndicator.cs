/*
 * Feeds the gem count to DataIndicator, with 0 while there is no local player.
 */
namespace Quarnel;

/// <summary>The local player's gems.</summary>
public sealed class CrystalIndicator : DataIndicator
{
    protected override int GetData() => PlayerMgr.GetLocalPlayer()?.gemCurrency ?? 0;

    protected override string GetString() => UIReportLabelControl.NumFormat(CurrentVal);
}
