using Quarnel.Engine;

namespace Quarnel.Cli;

/// <summary>What a client plays.</summary>
interface IStage : IDisposable
{
    /// <summary>What came with the program.</summary>
    FileStore Package { get; }

    /// <summary>Null for the usual one.</summary>
    IHttpTransport? Network => null;

    /// <summary>Called in the client's World.</summary>
    void Open(StartTimes times);

    /// <summary>Ends the program for a fault beside the game, after which nobody can play on.</summary>
    void ThrowIfBroken() { }

    /// <summary>The player waits, and the game only for its next frame.</summary>
    bool IsLoading => false;

    /// <summary>The interface lets nothing of the scene through.</summary>
    bool IsSceneHidden => false;
}
