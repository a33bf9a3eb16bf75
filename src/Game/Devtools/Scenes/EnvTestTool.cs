/*
 * Switches for judging a scene's look and cost, drawn anew in each late frame. ShaderLod.Maximum
 * turns one number into settings for shadows, glow and edge smoothing. EnvTestTool toggles the
 * terrain, the listed nodes and the fog, and moves that number between two values;
 * ShaderLodTestMgr offers a button for each of several levels.
 */
namespace Quarnel;

/// <summary>How much the picture may cost at most: below 300 no shadows fall, below 200 nothing glows, below 150 edges are rough.</summary>
public static class ShaderLod
{
    const int SHADOWS_FROM = 300, GLOW_FROM = 200, SMOOTH_FROM = 150;

    sealed class Shared
    {
        public int Maximum = 600;
        /// <summary>
        /// The quality as it stood when this state was created. The setter returns to these values,
        /// so they must be taken before it lowers anything.
        /// </summary>
        public readonly (int Shadows, bool Glow, int Samples) Full = (Quality.Current.ShadowSize, Quality.Current.Glow, Quality.Current.Samples);
    }

    static Shared S => World.State<Shared>();

    public static int Maximum
    {
        get => S.Maximum;
        set
        {
            var (full, quality) = (S.Full, Quality.Current);
            S.Maximum = value;
            // At 250 the shadows go, while glow and samples are as in Full. At 100 there is
            // neither shadow nor glow, and one sample remains.
            quality.ShadowSize = value >= SHADOWS_FROM ? full.Shadows : 0;
            quality.Glow = value >= GLOW_FROM && full.Glow;
            quality.Samples = value >= SMOOTH_FROM ? full.Samples : 1;
        }
    }
}

/// <summary>Switches the parts of a scene on and off.</summary>
public sealed class EnvTestTool : Component
{
    const int MARGIN = 10, ROW_HEIGHT = 40, BUTTON_WIDTH = 100, BUTTON_HEIGHT = 35, LOW = 100, HIGH = 300;
    static readonly GuiStyle ACTIVE = new(Colours.White), INACTIVE = new(Colours.White with { W = 0.25f });

    /// <summary>
    /// Empty entries are skipped and take up no row.
    /// </summary>
    public Node?[] objects = [];

    protected override void OnLateFrame()
    {
        if (TerrainConverter.Terrain is { } terrain) DrawSwitch(terrain, MARGIN);
        // Row 0 stays reserved for the terrain even when there is none. With two objects they
        // stand at 50 and 90, the LOD button at 130 and the fog at 170.
        var row = 1;
        foreach (var thing in objects)
            if (thing != null) DrawSwitch(thing, row++ * ROW_HEIGHT + MARGIN);
        // Any value but 100 goes to 100, and from there to 300. The 600 of the start does not come
        // back by this button.
        if (Button("LOD=" + ShaderLod.Maximum, row * ROW_HEIGHT + MARGIN, isOn: true)) ShaderLod.Maximum = ShaderLod.Maximum == LOW ? HIGH : LOW;
        if (Button("FOG", row * ROW_HEIGHT + ROW_HEIGHT + MARGIN, Lighting.Current.Fog)) Lighting.Current.Fog = !Lighting.Current.Fog;
    }

    static void DrawSwitch(Node thing, int y)
    {
        if (Button(thing.Name, y, thing.Active)) thing.Active = !thing.Active;
    }

    static bool Button(string text, int y, bool isOn) => DevGui.Button(DevGui.At(MARGIN, y, BUTTON_WIDTH, BUTTON_HEIGHT), text, isOn ? ACTIVE : INACTIVE);
}

/// <summary>Sets the level of detail.</summary>
public sealed class ShaderLodTestMgr : Component
{
    static ReadOnlySpan<int> LODS => [600, 500, 400, 300, 200, 150, 100, 0];
    static readonly GuiStyle STYLE = new(Colours.White);

    public int top = 20, left = 20, buttonWidth = 100, buttonHeight = 45, buttonSpacing = 5;

    protected override void OnLateFrame()
    {
        // With the default sizes the buttons are 50 apart, from 20 for the first to 370 for the
        // last.
        for (var i = 0; i < LODS.Length; i++)
            if (DevGui.Button(DevGui.At(top, left + i * (buttonHeight + buttonSpacing), buttonWidth, buttonHeight), "LOD " + LODS[i], STYLE)) ShaderLod.Maximum = LODS[i];
    }
}
