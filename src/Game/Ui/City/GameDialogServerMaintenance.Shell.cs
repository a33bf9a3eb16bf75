/*
 * Carries what the maintenance dialog is opened with: its mode and an optional callback.
 */
namespace Quarnel;

public sealed partial class GameDialogServerMaintenance
{
    public enum Mode { Maintenance, VersionTooNew }

    public sealed class Info
    {
        public Mode mode;
        public ServerStatusChecker.ShowCallback? callback;
    }
}
