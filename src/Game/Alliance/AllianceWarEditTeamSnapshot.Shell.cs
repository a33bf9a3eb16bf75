namespace Quarnel;

public sealed partial class AllianceWarEditTeamSnapshot;
