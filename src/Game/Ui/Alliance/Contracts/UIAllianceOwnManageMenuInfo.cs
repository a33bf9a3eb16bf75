namespace Quarnel;

/// <summary>Which buttons the view of the player's own alliance shows.</summary>
public sealed class UIAllianceOwnManageMenuInfo
{
    public bool showDeclareWar = true, applications = true, settings = true, memebers = true, groudMail = true, disband = true;
    public bool applicationNotice, record;
}
