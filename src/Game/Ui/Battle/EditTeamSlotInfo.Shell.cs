namespace Quarnel;

public sealed partial class EditTeamSlotInfo;
