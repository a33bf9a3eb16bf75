/*
 * Gives the desktop window its icon, and does nothing under another host or without the picture.
 */
using Quarnel.Content.Pictures;
using Quarnel.Desktop;
using Quarnel.Engine;

namespace Quarnel.Cli;

static class ProgramIcon
{
    /// <param name="carried">The program's own bundle.</param>
    public static void Show(Bundle carried)
    {
        if (Host.Current is Window window && carried.Load<Texture>(PictureJobs.PROGRAM_ICON) is { } icon) window.SetIcon(icon);
    }
}
