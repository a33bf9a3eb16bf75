using Quarnel.Engine;

namespace Quarnel.Cli;

/// <summary>What a client plays.</summary>
interface IStage : IDisposable
{
    /// <summary>What came with the program.</summary>
    FileStore Package { get; }

    /// <summary>Called in the client's World.</summary>
    void Open();
}
