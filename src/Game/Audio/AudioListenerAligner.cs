/*
 * Keeps one SoundListener on a kept node of its own and moves it to the main camera on each frame.
 * Create looks for that node by name first, so calling it again adds nothing.
 */
namespace Quarnel;

/// <summary>Keeps the one ear of the game at the main camera.</summary>
public sealed class AudioListenerAligner : Component
{
    const string AUDIO_LISTENER_OBJ = "AudioListener";

    Camera? myCamera;

    public static void Create()
    {
        if (Scene.Find(AUDIO_LISTENER_OBJ) is not null) return;
        var ear = Node.Kept(AUDIO_LISTENER_OBJ);
        ear.Add<SoundListener>();
        ear.Add<AudioListenerAligner>();
    }

    protected override void OnFrame()
    {
        // Without a main camera the ear stays where it was.
        if (Camera.Main is not { } camera) return;
        if (camera != myCamera) Follow(camera);
        Node.Position = camera.Node.Position;
        Node.Rotation = camera.Node.Rotation;
    }

    void Follow(Camera camera)
    {
        // Remembered so that the search below runs once per change of camera, not on each frame.
        myCamera = camera;
        if (camera.Node.Get<SoundListener>() is not { } second) return;
        Log.Warn($"Found child audio listener - removing: {second.Node.Name}");
        Node.Destroy(second);
    }
}
