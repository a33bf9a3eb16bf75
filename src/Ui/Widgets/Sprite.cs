namespace Quarnel.Ui;

/// <summary>How a sprite that is filled only in part shows its share.</summary>
public enum FillDirection : byte { Right, Left, Up, Down, Round }

/// <summary>Shows a picture of an atlas. An unknown name keeps the old picture; without an atlas nothing shows.</summary>
public class Sprite : Widget
{
    public Atlas? Atlas { get; set; }
    public string SpriteName { get; set; } = "";
    public float FillAmount { get; set; } = 1;
    public FillDirection FillDirection { get; set; }
    public Gradient? Gradient { get; set; }
    public bool Tiled { get; set; }
    public bool Mirrored { get; set; }

    /// <summary>Takes the size that the picture was painted for.</summary>
    public void MakePixelPerfect() { }
}

/// <summary>Shows the sprites of an atlas whose names start alike, one after the other.</summary>
public class SpriteAnimation : Component
{
    public string Prefix { get; set; } = "";
    public int FramesPerSecond { get; set; } = 30;
    public bool Loop { get; set; } = true;
    public bool Backwards { get; set; }
    public bool IsPlaying => Enabled;
    public HandlerSet<Action> OnFinished { get; } = new();

    public void Play(bool forward = true) { }
    public void Reset() { }
}
