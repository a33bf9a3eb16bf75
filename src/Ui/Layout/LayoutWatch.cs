/*
 * Polls the write times of the layout files and, when one differs, reads a new index and has
 * LayoutMemory bring open layouts in line with it. Begin must come first: it turns the memory on,
 * takes the present times as a baseline and hooks Look into the frame. New mistakes are told
 * before the open layouts follow.
 */
namespace Quarnel.Ui;

/// <summary>Looks at the layout files twice a second and shows what changed in the screens that are open.</summary>
sealed class LayoutWatch
{
    const float PAUSE = 0.5f;

    readonly Dictionary<string, DateTime> m_stamps = [];
    double m_next;
    string? m_folder;       // none = where each assembly was built

    public void Begin(string? folder)
    {
        m_folder = folder;
        // Nodes are recorded only from here on, so those made earlier do not follow.
        LayoutMemory.Current.IsOn = true;
        foreach (var (path, stamp) in Stamps()) m_stamps[path] = stamp;
        World.Current.Frame.On(Phase.HandOver, Look);
    }

    void Look()
    {
        if (Clock.RealNow < m_next) return;
        m_next = Clock.RealNow + PAUSE;
        var hasChanged = false;
        foreach (var (path, stamp) in Stamps())
        {
            // Runs on after a difference so that each stamp is renewed and one save is not seen
            // twice. A path not met before counts as changed.
            hasChanged |= m_stamps.GetValueOrDefault(path) != stamp;
            m_stamps[path] = stamp;
        }
        if (!hasChanged) return;
        // Fetched before Read replaces the index, so that mistakes already known are not told
        // again.
        var known = Layouts.Library.Index.Mistakes;
        var index = Layouts.Library.Read(FolderOf);
        LayoutMemory.Current.Tell([.. index.Mistakes.Except(known)]);
        LayoutMemory.Current.Follow(index);
    }

    string FolderOf(LayoutSource source) => m_folder ?? source.Root;

    IEnumerable<(string Path, DateTime Stamp)> Stamps()
    {
        foreach (var source in Layouts.Library.Sources)
            foreach (var file in source.Files)
                if (new FileInfo(Path.Combine(FolderOf(source), file)) is { Exists: true } info) yield return (info.FullName, info.LastWriteTimeUtc);
    }
}
