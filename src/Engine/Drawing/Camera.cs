using System.Numerics;

namespace Quarnel.Engine;

public enum ClearMode : byte { Sky, Colour, Depth, Nothing }

/// <summary>Films the scene from its node, looking along z.</summary>
public sealed class Camera : Component
{
    public const string MAIN_TAG = "MainCamera";

    sealed class Shared { public readonly List<Camera> All = []; }

    public float Depth { get; set; }
    public float FieldOfView { get; set; } = 60;        // upright, in degrees
    public bool Ortho { get; set; }
    public float OrthoSize { get; set; } = 5;           // half the height
    public float Near { get; set; } = 0.3f;
    public float Far { get; set; } = 1000;
    public int Mask { get; set; } = Layers.SCENE;
    public Vector4 Area { get; set; } = new(0, 0, 1, 1);    // of the screen or texture: left, bottom, width, height
    public Vector4 Background { get; set; } = new(0, 0, 0, 1);
    public ClearMode Clear { get; set; } = ClearMode.Sky;
    public RenderTexture? Target { get; set; }
    public Lighting? Light { get; set; }                // none: the World's
    public float Blur { get; set; }                     // 0 to 1, over what the camera drew
    public Vector4 Overlay { get; set; }                // colour laid over the picture, by its alpha

    /// <summary>Live cameras by depth.</summary>
    public static IReadOnlyList<Camera> All => World.State<Shared>().All;

    public static Camera? Main
    {
        get
        {
            foreach (var camera in World.State<Shared>().All) if (camera.Node.Tag == MAIN_TAG) return camera;
            return null;
        }
    }

    public Vector2 PixelSize => PictureSize * new Vector2(Area.Z, Area.W);
    public float Aspect => PixelSize.Y > 0 ? PixelSize.X / PixelSize.Y : 1;

    /// <summary>World to camera, in the game's left-handed axes: x right, y up, z ahead.</summary>
    public Matrix4x4 View
    {
        get
        {
            Matrix4x4.Invert(Matrix4x4.CreateFromQuaternion(Node.Rotation) * Matrix4x4.CreateTranslation(Node.Position), out var view);
            return view;
        }
    }

    /// <summary>Camera to clip space with depths from -1 to 1, as OpenGL takes them.</summary>
    public Matrix4x4 Projection
    {
        get
        {
            var deep = Far - Near;
            if (Ortho) return new(1 / (OrthoSize * Aspect), 0, 0, 0, 0, 1 / OrthoSize, 0, 0, 0, 0, 2 / deep, 0, 0, 0, -(Far + Near) / deep, 1);
            var tall = 1 / MathF.Tan(FieldOfView * MathF.PI / 360);
            return new(tall / Aspect, 0, 0, 0, 0, tall, 0, 0, 0, 0, (Far + Near) / deep, 1, 0, 0, -2 * Far * Near / deep, 0);
        }
    }

    /// <summary>Pixels from the bottom left; z is the distance ahead of the camera.</summary>
    public Vector3 ToScreen(Vector3 world)
    {
        var seen = Vector3.Transform(world, View);
        var clip = Vector4.Transform(new Vector4(seen, 1), Projection);
        var at = clip.W == 0 ? default : new Vector2(clip.X, clip.Y) / clip.W;
        return new(Corner + (at + Vector2.One) / 2 * PixelSize, seen.Z);
    }

    /// <summary>Half of what the picture shows from top to bottom, so far ahead.</summary>
    public float HalfHeightAt(float ahead) => Ortho ? OrthoSize : ahead * MathF.Tan(FieldOfView * MathF.PI / 360);

    public Ray RayAt(Vector2 pixel)
    {
        var at = (pixel - Corner) / PixelSize * 2 - Vector2.One;
        var tall = HalfHeightAt(1);
        var side = new Vector3(at.X * tall * Aspect, at.Y * tall, 0);
        var turn = Node.Rotation;
        return Ortho
            ? new(Node.Position + Vector3.Transform(side, turn), Vector3.Transform(Vector3.UnitZ, turn))
            : new(Node.Position, Vector3.Normalize(Vector3.Transform(side + Vector3.UnitZ, turn)));
    }

    Vector2 Corner => PictureSize * new Vector2(Area.X, Area.Y);

    /// <summary>Of all that the camera draws a part of: the screen, or a texture.</summary>
    Vector2 PictureSize => Target.OrNone() is { } texture ? new(texture.Width, texture.Height) : new(Screen.Width, Screen.Height);

    protected internal override void OnEnabled() => World.State<Shared>().All.Add(this);
    protected internal override void OnDisabled() => World.State<Shared>().All.Remove(this);
}
