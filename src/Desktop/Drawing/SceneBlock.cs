/*
 * Packs camera, lights, fog and shadow settings into one block of memory for the shaders. The
 * constructor does all the work, turning the scene's settings into the forms that shaders want:
 * unit directions, ready-multiplied colours and a cosine for the spot's cone. Single numbers
 * travel in the fourth place of vectors that need only three.
 */
using System.Runtime.InteropServices;

namespace Quarnel.Desktop;

/// <summary>What all scene shaders share, laid out as in scene.glsl.</summary>
[StructLayout(LayoutKind.Sequential)]
struct SceneBlock
{
    /// <summary>After so many seconds every wave in the shaders has come round. The plain time would be too coarse after some days.</summary>
    const double ROUND = 100 * Math.Tau;

    /// <summary>
    /// The order of the fields is the memory layout, so a change here must be made in scene.glsl
    /// too. Whole vectors and matrices need no padding between them.
    /// </summary>
    public Matrix4x4 View, Sun;
    public Vector4 Eye;
    public Vector4 KeyFrom, Key;
    public Vector4 RimFrom, Rim;
    public Vector4 Zenith, Horizon, Ground;
    public Vector4 Lamp;
    public Vector4 SpotFrom, SpotAlong;
    public Vector4 Fog, Mist;
    public Vector4 SkyTop, SkyLow;
    public Vector4 Reach;
    public Vector4 Right, Up;

    public SceneBlock(Camera camera, Lighting light, SunView sun)
    {
        const float HAZE = .82f;
        var turn = camera.Node.ToWorld;
        View = camera.View * camera.Projection;
        Sun = sun.View;
        // The remainder is taken in double and only then cut to float.
        Eye = new(camera.Node.Position, (float)(World.Current.Time.Now % ROUND));
        KeyFrom = new(Vector3.Normalize(light.KeyFrom), 0);
        Key = new(light.Key * light.KeyIntensity, 0);
        RimFrom = new(Vector3.Normalize(light.RimFrom), 0);
        Rim = new(light.Rim, 0);
        // An ambient intensity of .5 leaves the colour as it is.
        var tint = light.AmbientColour * (2 * light.AmbientIntensity);
        Zenith = new(light.Zenith * tint, 0);
        Horizon = new(light.Horizon * tint, 0);
        Ground = new(light.Ground * tint, 0);
        Lamp = new(light.Lamp * light.Lamplight, 0);
        SpotFrom = new(light.Spot.Place, light.Spot.Intensity);
        // The cosine of half the cone: an angle of 60 degrees gives cos 30, about .87, to be
        // compared with a dot product.
        SpotAlong = new(light.Spot.Direction, MathF.Cos(float.DegreesToRadians(light.Spot.Angle / 2)));
        // Without fog the fourth number is 0.
        Fog = new(Linear(light.FogColour ?? light.SkyLow), light.Fog ? HAZE : 0);
        // The mode is counted from Linear, which becomes 0.
        Mist = new(light.FogDensity, light.FogMode - FogMode.Linear, 0, 0);
        SkyTop = new(light.SkyTop, light.SkyBand.Y);
        SkyLow = new(light.SkyLow, light.SkyBand.X);
        Reach = new(light.FogNear, light.FogFar, sun.Texel, sun.Bias);
        // Normalizing takes the node's scale out of its axes.
        Right = new(Vector3.Normalize(new(turn.M11, turn.M12, turn.M13)), 0);
        Up = new(Vector3.Normalize(new(turn.M21, turn.M22, turn.M23)), 0);
    }

    /// <summary>
    /// Approximates the step from screen to linear colour: .5 becomes about .22.
    /// </summary>
    static Vector3 Linear(Vector3 colour) => new(MathF.Pow(colour.X, 2.2f), MathF.Pow(colour.Y, 2.2f), MathF.Pow(colour.Z, 2.2f));
}
