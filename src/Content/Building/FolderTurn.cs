namespace Quarnel.Content;

/// <summary>Programs that build into one folder take turns. The system ends the turn of one that is killed.</summary>
static class FolderTurn
{
    static readonly TimeSpan PAUSE = TimeSpan.FromMilliseconds(100);

    public static IDisposable Take(string folder, CancellationToken stop)
    {
        var path = Path.Combine(folder, "turn.lock");
        while (true)
        {
            try { return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
            catch (IOException) when (File.Exists(path)) { stop.WaitHandle.WaitOne(PAUSE); }
            stop.ThrowIfCancellationRequested();
        }
    }
}
