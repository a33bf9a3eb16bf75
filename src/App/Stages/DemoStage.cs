using Quarnel.Engine;

namespace Quarnel.Cli;

/// <summary>The meadow, which needs no content: for trying the window.</summary>
sealed class DemoStage : IStage
{
    public FileStore Package { get; } = new MemoryFiles();

    public void Open(StartTimes times) => DemoScene.Open();
    public void Dispose() { }
}
