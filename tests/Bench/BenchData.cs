using Quarnel.Cli;

namespace Quarnel.Bench;

/// <summary>
/// A data folder for one subject: a player who has seen the intro and changed nothing, and the content of the folder that QUARNEL_DATA names,
/// or else the game's own. What that content lacks is built first.
/// </summary>
sealed class BenchData : IDisposable
{
    readonly DirectoryInfo m_folder = Directory.CreateTempSubdirectory("quarnel-bench-");

    public BenchData()
    {
        var source = Options.Read(Environment.GetEnvironmentVariable("QUARNEL_DATA") is { Length: > 0 } named ? ["content", "--data", named] : ["content"]);
        var content = Path.Combine(source.DataFolder, "content");
        if (!Content.ContentBuilder.IsComplete(content) && source.Command.Run(source) != 0) throw new InvalidOperationException($"The content in {content} could not be built.");
        Directory.CreateSymbolicLink(Path.Combine(Folder, "content"), content);
        var before = World.Enter(new World { Files = new DiskFiles(Folder) });
        GameScreenLoading.EndSlideShow();
        Settings.Save();
        World.Enter(before);
    }

    public string Folder => m_folder.FullName;

    /// <summary>For a client whose player needs no story and no lessons.</summary>
    public Options Options => Options.Read(["--headless", "--data", Folder]);

    public void Dispose() => m_folder.Delete(recursive: true);
}
