/*
 * Names the six filters of the team editor; SetShow has no effect.
 */
namespace Quarnel;

public sealed partial class EditTeamSlotInfo
{
    public void SetShow(EditTeamFilter filter, bool show) { }
}

public enum EditTeamFilter { Heroes, Troops, Guardians, Preset, Structure, Spells }
