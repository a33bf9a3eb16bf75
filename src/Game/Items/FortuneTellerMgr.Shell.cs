/*
 * Keeps a spin time and a list of signs, empty at first, that callers may set; none of the methods
 * changes either of them.
 */
namespace Quarnel;

public sealed partial class FortuneTellerMgr
{
    public void InitFortuneTeller(int count, int time, string lootStr) => Unbuilt.Note("FortuneTellerMgr.InitFortuneTeller");

    public void DoRewardRsp(GameThingInfo? reward) => Unbuilt.Note("FortuneTellerMgr.DoRewardRsp");

    public void UpdateSpinData() => Unbuilt.Note("FortuneTellerMgr.UpdateSpinData");

    public void UpdateFortuneTellerCount() { }

    public int FortuneTellerSpinTime { get; set; }

    public List<bool> FortuneTellerSign { get; set; } = [];
}
