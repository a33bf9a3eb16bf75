/*
 * Carries a mail to one member, or to all if playerId is empty.
 */
namespace Quarnel;

public sealed class UIAllianceMailInfo
{
    public string playerId = "", subject = "", content = "";

    public bool ToAll => playerId == "";
}
