namespace Quarnel;

public sealed class TriggerCameraFlashEvent : CutSceneEvent
{
    public CameraEffect? camera;
    public float intensity = 0.75f, fadein = 0.1f, lasting = 0.1f, fadeout = 0.1f;

    public override void OnFire() => camera.OrNone()?.Flash(intensity, fadein, lasting, fadeout);
}

/// <summary>Sends a camera along its path, always from the beginning.</summary>
public sealed class TriggerCameraPathEvent : CutSceneEvent
{
    public PathPlayer? cameraPath;

    public override void OnFire()
    {
        if (cameraPath.OrNone() is not { } path) return;
        path.Node.Active = true;
        path.Target.OrNone()?.Active = true;
        path.Stop();
        path.Seek(0);
        path.Play();
    }
}

/// <summary>Air of its own for one camera.</summary>
public sealed class CustomFog : CutSceneEvent
{
    public bool fog;
    public Vector4 fogColor;
    public float fogDensity;
    public FogDensity.FogModes fogMode;
    public Camera? camera;

    public override void OnFire()
    {
        if (camera == null) Log.Error("Please set a camera to render the fog!");
        else camera.Node.GetOrAdd<FogDensity>().Set(fog, fogColor, fogDensity, fogMode);
    }
}

/// <summary>Types a line under the picture, until the next one or the scene's end. Whoever has read it can go on there.</summary>
public sealed class CaptionEvent : CutSceneEvent
{
    public string key = "";
    public CutScene scene = null!;

    public override void OnFire()
    {
        StoryDialogMgr.Instance.SetStoryText(UIUtility.GetLocal(key), null);
        StoryDialogMgr.Instance.SetTap("", GoOn);
    }

    public override void OnUndo()
    {
        StoryDialogMgr.Instance.ClearTap();
        StoryDialogMgr.Instance.ClearAllText();
    }

    void GoOn()
    {
        var next = scene.Events.OfType<CaptionEvent>().FirstOrDefault(line => line.Time > Time);
        scene.Skip(next?.Time ?? scene.Length);
    }
}
