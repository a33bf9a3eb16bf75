namespace Quarnel;

/// <summary>What the program begins with, and what its core finds among its own resources.</summary>
static class StartScenes
{
    [Scene("Launcher")]
    static void Launcher() => new Node("Launcher").Add<GameLauncher>();

    /// <summary>Stands between two places, so that the old one is gone before the new one comes.</summary>
    [Scene("Empty")]
    static void Empty() { }

    /// <summary>The network comes before the client's states, which ask it for its server groups. All go with the core in a restart.</summary>
    [Scene("Core")]
    static void Core()
    {
        var core = new Node("GameCore");
        core.Add<FPSDisplay>();
        core.Add<GameCore>();
        new Node("Network", core).Add<QNetworkClient>();
        new Node("Client", core).Add<ClientControl>();
    }

    [Template("core_buildings")]
    static void Buildings(Node system) => system.Add<BuildingBehavior>();

    /// <summary>A window's size is the player's: no platform of this list makes the picture smaller.</summary>
    [Template("resolution_selector")]
    static void Resolution(Node selector) => selector.Add<ResolutionSelector>().targetFrameRate = 0;
}
