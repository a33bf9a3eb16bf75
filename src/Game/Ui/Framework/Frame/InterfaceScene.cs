/*
 * Builds the node tree of the "UI" scene: the roots, GameUIObjects with its screen and dialog
 * records, the overlay, the touch mask, the HUD root and the camera watch. Everything is put
 * together below an inactive node, which is activated when the wiring is complete. The order
 * counts: AddOverlay goes through objects.screens, so the records must exist before it runs.
 */
namespace Quarnel;

/// <summary>The interface as the game finds it at its start: screens and dialogs below, and over them what is always there.</summary>
static class InterfaceScene
{
    [Scene("UI")]
    static void Build()
    {
        var ui = new Node("UI Root");
        var (lower, upper) = (AddRoot(ui, "Screens", 0), AddRoot(ui, "Overlay", 1));
        // GameUIObjects.OnCreated walks the screens and dialogs and then switches to "Init", so it
        // must find them filled in.
        ui.Active = false;
        var objects = ui.Add<GameUIObjects>();
        objects.MainUI = [lower, upper];
        objects.HideUI = AddRoot(ui, "HiddenInterface", 2);
        objects.HideUI.Active = false;
        Layouts.Make("HiddenInterface", objects.HideUI);
        // Names must be unique within each list, because OnCreated adds them to a dictionary that
        // throws on a repeated key.
        objects.screens = [.. Layouts.Heads("screen").Select(head => Describe(head, new GameUIObjects.ScreenCfg { name = head.Name, prefab = head.Layout }))];
        objects.dialogs = [.. Layouts.Heads("dialog").Select(head => Describe(head, new GameUIObjects.DialogCfg { name = head.Name, prefab = head.Layout }))];
        AddOverlay(objects, lower, upper);
        objects.MaskUI = Layouts.Make("TouchMask", lower, active: false);
        objects.MaskUI.Get<Panel>()!.Rank = GameUIObjects.CHAT_RANK;
        AddHudRoot(lower);
        ui.Active = true;
        Watch(Root.Camera);
    }

    /// <summary>A part of the overlay that is called like a screen shows with that screen. Dialogs cover it with the screen, and the chat too. The blurred scene lies below all.</summary>
    static void AddOverlay(GameUIObjects objects, Node lower, Node upper)
    {
        var common = objects.common = Layouts.Make<GameUICommon>(upper);
        foreach (var screen in objects.screens)
        {
            if (common.Node.Child(screen.name) is not { } part) continue;
            // SetScreen switches these elements together with the screen. A screen without a part
            // of its name keeps the elements it had.
            screen.elements = [part];
            part.SetParent(lower, keepWorld: false);
            part.Get<Panel>()!.Rank = GameUIObjects.SCREEN_PART_RANK;
        }
        if (common.Node.Child("Chat") is { } chat)
        {
            chat.SetParent(lower, keepWorld: false);
            chat.Get<Panel>()!.Rank = GameUIObjects.CHAT_RANK;
        }
        common.screenBlur!.Node.SetParent(lower, keepWorld: false);
        common.screenBlur.Node.Get<Panel>()!.Rank = GameUIObjects.BLUR_RANK;
    }

    static void AddHudRoot(Node lower)
    {
        // It takes over the layer of the lower root, so that what hangs here belongs to the same
        // layer as the screens.
        var root = new Node(nameof(CombatHudRoot), lower) { Layer = lower.Layer };
        root.Add<Panel>().Rank = GameUIObjects.SCENE_LABEL_RANK;
        root.Add<CombatHudRoot>();
    }

    static void Watch(Camera camera)
    {
        var watch = camera.Node.GetOrAdd<CameraLock>();
        watch.myCamera = camera;
        watch.CheckCameraSelect = true;
    }

    static Node AddRoot(Node ui, string name, int index)
    {
        var root = new Node(name, ui).Add<Root>();
        root.Index = index;
        return root.Node;
    }

    /// <summary>
    /// T must be a class: Fill then writes into the same object that is returned, not into a copy.
    /// </summary>
    static T Describe<T>(LayoutHead head, T record) where T : class
    {
        head.Fill(record);
        return record;
    }
}
