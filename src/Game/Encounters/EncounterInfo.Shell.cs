namespace Quarnel;

public sealed partial class EncounterInfo
{
    public string UnitId => "";
    public bool IsBoss => false;
}
