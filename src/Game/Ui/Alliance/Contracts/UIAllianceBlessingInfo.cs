/*
 * Carries one blessing's texts and figures to the blessing screens.
 */
namespace Quarnel;

public sealed class UIAllianceBlessingInfo
{
    public string blessingId = "";
    public int level;
    public string blessingIcon = "", smallIcon = "", blessingFxStr = "", BlessingNameStr = "", CurLelvelEffectStr = "",
        NextLevelEffectStr = "", BlessDescStr = "";
    /// <summary>
    /// A requireDonateCount below 1 marks the highest level.
    /// </summary>
    public int curDonateCount, requireDonateCount, activateCost, essencesCount, essencesMaxCount, blessingBuffKeepTime;
}
