/*
 * Lets a scene run without the launcher. The first loader in a world hands its settings to
 * ClientControl, deals with the scene's main camera and loads whichever of "UI" and "Core" is
 * missing; a later one only removes itself.
 */
namespace Quarnel;

/// <summary>Brings interface and core into a scene that a developer starts by itself, then goes away.</summary>
public sealed class GameCoreLoader : Component
{
    sealed class Shared { public bool s_hasLoader; }

    public bool keepMainCamera, skipLogin;
    public GameMode forceGameMode;
    public string? customTag;

    static Shared S => World.State<Shared>();

    protected override void OnCreated()
    {
        if (!S.s_hasLoader)
        {
            S.s_hasLoader = true;
            // Set before the core scene is loaded, since that scene creates ClientControl.
            if (GameCore.Instance is null) (ClientControl.SkipLogin, ClientControl.ForceGameMode, ClientControl.CustomTag) = (skipLogin, forceGameMode, customTag);
            SetupCamera();
            LoadGameCoreSync();
        }
        SmartDestroy();
    }

    void SetupCamera()
    {
        if (Scene.FindTagged(Camera.MAIN_TAG) is not { } camera) return;
        if (keepMainCamera) camera.Keep();
        else Node.DestroyNow(camera);
    }

    static void LoadGameCoreSync()
    {
        // The interface comes first, because the core calls GameUI.Init as it is created.
        if (!GameUI.IsReady) Scene.Load("UI", add: true, slowly: false);
        if (GameCore.Instance is null) Scene.Load("Core", add: true, slowly: false);
    }

    void SmartDestroy() => Node.Destroy(Node.Components.Count == 1 && Node.Children.Count == 0 ? Node : this);
}
