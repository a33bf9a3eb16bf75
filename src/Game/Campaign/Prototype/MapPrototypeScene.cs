/*
 * Builds the whole sketch in code: table, camera, three levels with light, bosses and routes, and
 * the win box. Open fills the core's lists while the root is inactive and only then wakes it,
 * since the core reads them in OnCreated. Names and layers matter here: the core finds bosses by
 * number and tells them from route pieces by layer. Sizes and distances grow with the level, to
 * match the camera's height.
 */
using static Quarnel.BoardProps;

namespace Quarnel;

/// <summary>The sketch's own scene: three levels of three bosses, each level a wider arc round the first.</summary>
public static class MapPrototypeScene
{
    const int LEVELS = 3, BOSSES = 3, PIECES = 3;
    const float LEVEL_HEIGHT = 10, PITCH = 65, WIN_TIME = 2;

    /// <summary>It is a place of its own: whoever opens it switches the present level off.</summary>
    public static MapPrototypeCore Open(Node ui, MapPrototypeCore.State state = MapPrototypeCore.State.Free)
    {
        var root = new Node("MapPrototype") { Active = false };
        var table = Add(root, "Table", new(0, -0.48f, 0));
        table.LocalScale = new(60, 1, 60);
        Draw(table, "board_base", Paint("Table", "#6F964A"));

        var camera = Add(root, "Camera");
        camera.Tag = Camera.MAIN_TAG;
        camera.LocalAngles = new(PITCH, 180, 0);
        camera.Add<Camera>().FieldOfView = 45;
        camera.Add<TapRecogniser>();
        camera.Add<PinchRecogniser>();
        var core = camera.Add<MapPrototypeCore>();
        core.state = state;
        core.timeToWinGrid = WIN_TIME;
        for (var level = 1; level <= LEVELS; level++)
        {
            core.zoomLevelsBosses.Add(AddLevel(root, level));
            // The camera backs off as it climbs, so that at this pitch it still looks at the
            // origin: level 1 stands at height 10 and about 4.66 back, level 2 at twice both.
            core.zoomLevelPos.Add(new Vector3(0, 1, 1 / MathF.Tan(float.DegreesToRadians(PITCH))) * LEVEL_HEIGHT * level);
        }
        root.Active = true;
        Gestures.Filter = static (_, position) => !UiInput.IsOverUi(position);
        Layouts.Make<MapPrototypeWinBox>(ui).core = core;
        return core;
    }

    static Node AddLevel(Node root, int level)
    {
        var node = Add(root, $"Level{level}");
        AddLight(node, level);
        for (var number = 1; number <= BOSSES; number++)
        {
            // Bosses 1, 2 and 3 stand at x 4.4, 0 and -4.4 times the level, the middle one further
            // back.
            var place = new Vector3((2 - number) * 4.4f, 0, number == 2 ? -2 : -1.2f) * level;
            var from = new Vector3((2 - number) * 1.8f, 0, 3.2f) * level;
            AddBoss(node, number, from, place, level);
        }
        return node;
    }

    /// <summary>The higher the level, the later the day.</summary>
    static void AddLight(Node level, int number)
    {
        var day = new Lighting();
        var light = level.Add<Daylight>();
        // Only the first light starts lit; the core passes it on as levels open.
        light.Enabled = number == 1;
        // Green and blue fade with the level: level 1 keeps the full key, level 3 has 0.8 of its
        // green and 0.6 of its blue.
        light.key = day.Key * new Vector3(1, 1.1f - 0.1f * number, 1.2f - 0.2f * number);
        light.keyFrom = day.KeyFrom;
        light.rim = day.Rim;
        light.rimFrom = day.RimFrom;
        light.zenith = day.Zenith;
        light.horizon = day.Horizon;
        light.ground = day.Ground;
        light.skyTop = day.SkyTop;
        light.skyLow = day.SkyLow;
        light.fogNear = 60;
        light.fogFar = 200;
    }

    static void AddBoss(Node level, int number, Vector3 from, Vector3 place, int size)
    {
        // The name must be the bare number, because the core parses it to find the next boss.
        var boss = Add(level, $"{number}", place + new Vector3(0, 0.2f * size, 0)).Add<MapPrototypeBoss>();
        boss.Node.Layer = Layers.Find(MapPrototypeCore.BOSS_LAYER);
        boss.Node.LocalScale = new(0.5f * size);
        boss.height = 0.7f * size;
        boss.renderer = Draw(boss.Node, "board_base_boss", Paint("Boss", "#C8446A"));
        Box(boss.Node, 3.4f, 1);
        boss.top = Add(boss.Node, "Top", new(0, 0.4f, 0));
        // It starts below the boss and rises to Top, its sibling, once he is beaten.
        boss.flag = Add(boss.Node, "Flag", new(0, -3.6f, 0));
        Draw(boss.flag, "board_pennant", Paint("Flag", "#3F6FB5"));
        // The route hangs on the level and not on the boss, so his scale and his sinking don't
        // touch the pieces.
        boss.pathParent = Add(level, $"Route{number}");
        for (var i = 0; i < PIECES; i++)
        {
            // Pieces lie at 0, about 0.28 and 0.56 of the way, which leaves room before the boss.
            var piece = Add(boss.pathParent, $"Piece{i}", Vector3.Lerp(from, place, i / (PIECES + 0.6f)));
            piece.LocalScale = new Vector3(1.5f * size, 0.3f + 0.3f * size, 1.5f * size);
            Draw(piece, "board_peg", Paint("Route", "#F2B630"));
        }
    }
}
