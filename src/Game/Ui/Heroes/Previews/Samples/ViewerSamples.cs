/*
 * Fills a root node with one scene per sample method, so that the 3D viewers, stages and widgets
 * can be seen with models in them. Most samples go through Open, which makes a named layout and
 * returns the ViewerSamples component on it; that instance only carries the layout's pictures and
 * widgets, while the work is done in static methods. The sample hands these to a viewer, reached
 * through a static Instance and so shared with its other users, or to a widget that borrows a
 * stage. As a rule the picture is attached first, then the model is named, and an animation comes
 * last.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>The gallery's views of the viewers, each with living models.</summary>
public sealed class ViewerSamples : Component
{
    const CharacterDef.LoadType LIVING = CharacterDef.LoadType.Viewer;

    /// <summary>
    /// The samples index these lists by fixed position as soon as the layout is made, so a layout
    /// needs at least as many entries as its sample uses: ViewerOthersSample four views,
    /// ViewerPicturesSample six pictures.
    /// </summary>
    public List<ModelViewerHostHelper> views = [];
    public List<Picture> portraits = [], units = [];
    public List<UI3DPreviewer> previewers = [];
    public UI3DCharacter? speaker;
    public UI3DHeroGroup? group;
    public List<Picture> pictures = [];

    [Sample(Figures = true)]
    static void ViewerStages(Node root)
    {
        var view = Open("ViewerStagesSample", root);
        string[] faces = ["RIG_hc0012", "RIG_hc0014", "RIG_maren", "RIG_ivo", "RIG_liss", "RIG_tc0007_Leader", "RIG_sluice", "RIG_lampling_Leader"];
        for (var i = 0; i < faces.Length; i++)
        {
            // The material has to be there before ShowIcon, because an icon whose model is already
            // loaded applies its mask at once and skips a picture without a material. Index 3,
            // RIG_ivo, is the one shown with the gray shader.
            view.portraits[i].Material = new(i == 3 ? HeroIconPortraitViewer.Instance!.shaderGray : HeroIconPortraitViewer.Instance!.shaderNormal);
            ShowIcon<UI3DIcon>(view.portraits[i], faces[i]);
        }
        ShowIcon<UI3DIconForUnit>(view.units[0], "RIG_wenna");
        ShowIcon<UI3DIconForTroop>(view.units[1], "RIG_tc0201_Leader");
        view.previewers[0].SetModel("RIG_vesper");
        // The element counts as a change of model only together with dye, so the two are passed as
        // a pair.
        view.previewers[1].SetModel("RIG_beacon", unitClass: UnitClass.STRUCTURE, dye: true, element: Element.FIRE);
        view.previewers[2].SetModel("RIG_thornback");
        view.speaker!.SetModel("RIG_maren", "", 20);
    }

    [Sample(Figures = true)]
    static void ViewerGroup(Node root)
    {
        var group = Open("ViewerGroupSample", root).group!;
        string[] team = ["RIG_hc0012", "RIG_hc0014", "RIG_maren", "RIG_tc0007_Leader", "RIG_wenna", "RIG_ivo"];
        // Init comes first: it puts the touch pad on the picture and stores isPlayer, which
        // SetModel passes on to the viewer.
        group.Init(group.uiPreviewTexture, null, isPlayer: true);
        // The index gives the last two arguments: the fourth model, i = 3, gets 3 and 1, the fifth
        // gets 4 and 0.
        group.SetModel([.. team.Select(static (model, i) => new HeroGroupViewer.HeroInfo(model, "", i, i % 2))]);
        // The press waits for onReady, as the models may still be loading here. The point is a
        // share of the picture from its left and bottom edges, as the touch pad sends it: a little
        // left of the middle, at half height.
        HeroGroupViewer.Instance!.onReady += static () => HeroGroupViewer.Instance!.HandleOnPress(true, new(.43f, .5f));
    }

    [Sample(Figures = true)]
    static void ViewerHero(Node root) => HeroViewerIn(root).SetHero("RIG_hc0012", LIVING, "", false, out _);

    [Sample(Figures = true)]
    static void ViewerTroop(Node root) => HeroViewerIn(root).SetHero("RIG_tc0001_Leader", LIVING, "", false, out _, "RIG_tc0001_Leader");

    [Sample(Figures = true)]
    static void ViewerStatue(Node root)
    {
        var viewer = HeroViewerIn(root);
        viewer.SetHero("RIG_ivo", CharacterDef.LoadType.Statue, "", canExplode: true, out _);
        // Summon names no model, so it has to follow the SetHero that does.
        viewer.Summon();
    }

    [Sample(Figures = true)]
    static void ViewerOthers(Node root)
    {
        var views = Open("ViewerOthersSample", root).views;
        TowerViewer.Instance!.Show(views[0], 0);
        TowerViewer.Instance.SetHero("RIG_beacon", LIVING, false, out _);
        TroopOverrideViewer.Instance!.Show(views[1], 0);
        TroopOverrideViewer.Instance.SetHero("RIG_novice_Leader", LIVING, false, out _, "RIG_novice_Leader", "RIG_novice_Leader");
        UnitsViewer.Instance!.Show(views[2], 0);
        UnitsViewer.Instance.SetHero("RIG_molehole", LIVING, false, out _, "heal", default, 1.5f, "", UnitType.UNIT_TRAP, 30,
            UnitsViewer.RANGE_RING, new(.55f, .85f, .4f, 1));
        // This viewer is given a viewport instead of a Show call, so its node is switched on by
        // hand first.
        var summoned = HeroSummonedViewer.Instance!;
        summoned.Node.Active = true;
        summoned.SetViewport(views[3]);
        summoned.SetHero("RIG_pell", "", CharacterDef.LoadType.Summoned, out _);
    }

    [Sample(Figures = true)]
    static void ViewerChests(Node root)
    {
        var pictures = Open("ViewerPicturesSample", root).pictures;
        ShowChest(TreasurePreviewerStage.Instance!, pictures[0]).IdleAnim();
        // The two chests made here stand at 900 and 920 along X, 20 apart, so that they don't
        // share one place. ShowChest returns the stage, which lets the animation start once the
        // picture is attached.
        ShowChest(MakeChest(MysteryChestPreviewerStage.HERO_CHEST, 900), pictures[1]).OpenAnim();
        ShowChest(MakeChest(MysteryChestPreviewerStage.TROOP_CHEST, 920), pictures[2]).IdleAnim();
        ChestOpenViewer.Instance!.PlayChest(pictures[3], new(0, 20, 0), null);

        var boss = pictures[4].Node.Add<UI3DHeroAlone>();
        // Init gives the shared viewer's texture the size of this picture; Setup only names the
        // hero and would attach nothing by itself.
        boss.Init(pictures[4]);
        boss.Setup("RIG_clinker");
        var guest = pictures[5].Node.Add<UI3DHeroAloneParallel>();
        guest.Init(pictures[5], 35);
        guest.Setup("RIG_kesh");
    }

    [Sample(Figures = true)]
    static void ViewerAbility(Node root)
    {
        var window = Layouts.Make<UIAbilityWindow>(root);
        Layouts.Make<AbilityWindowDebugUI>(root);
        window.Appear();
        // FireAbility takes no ability, so Setup has to name it first.
        window.Setup("RIG_hc0012", "", "Brann_Maul");
        window.FireAbility();
    }

    [Sample(Figures = true)]
    static void ViewerSpell(Node root)
    {
        var window = Layouts.Make<UISpellAbility>(root);
        // The window appears before the check below, so without the game's content the sample
        // still shows it, only with no spell set up.
        window.Appear();
        if (GameCore.Instance is null) return;      // there are no abilities without the game's content
        window.Setup("Spell_Roots");
        window.Fire(30);
    }

    /// <summary>A camera that a drag with Control held swings round a model.</summary>
    [Sample(Figures = true)]
    static void ViewerOrbit(Node root)
    {
        var viewer = HeroViewerIn(root);
        viewer.SetHero("RIG_orrin", LIVING, "", false, out _);
        var orbit = viewer.stageCamera.Node.Add<OrbitCamera>();
        // The camera circles a spot 1.2 above the viewer's node, not the node itself, which would
        // put the feet in the middle.
        orbit.target = ViewerKit.AddSpot(viewer.Node, "Chest", new(0, 1.2f, 0));
        orbit.zoomEnabled = true;
    }

    /// <summary>Turns the third chest to the front and opens it.</summary>
    [Sample(Figures = true)]
    static void TreasurePlatform(Node root)
    {
        // Borrows the hero layout only for the two corners of its first view; HeroViewer itself is
        // not shown here.
        var view = Open("ViewerHeroSample", root).views[0];
        root.Add<UITreasureRoomDragPanel>();
        var platform = GameTreasurePlatform.Make()!;
        var room = view.topLeft!.Add<GameScreenTreasureRoot>();
        // Set before Focus is called, so the handler is in place however soon the middle is
        // reached. The chest is named "2" both here and in Focus; change the two together, or
        // another chest opens than the one turned to the front.
        room.OnFocusMiddle = () => platform.Open("2", grand: true);
        platform.SetOwner(view.topLeft!, view.bottomRight!, room.UploadEvent);
        platform.Focus("2", immediately: false);
    }

    /// <summary>She nods when the camera has come.</summary>
    [Sample(Figures = true)]
    static void FortuneTellerPlatform(Node root)
    {
        var view = Open("ViewerHeroSample", root).views[0];
        var platform = GameFortuneTellerPlatform.Make()!;
        platform.SetOwner(view.topLeft!, view.bottomRight!);
        platform.PrepareViewing(() =>
        {
            platform.CharacterAnim(ViewerKit.VICTORY_TRIGGER);
            // PlayFX may give nothing back, and then there is no node to move. Otherwise the
            // effect goes on the platform's own layer, so that it is drawn along with the
            // platform.
            FXMgr.PlayFX("fx_crown_kindled", platform.fxPit, default, default)?.Node.SetLayer(platform.Node.Layer);
        });
    }

    /// <summary>
    /// The template must carry a ChestPreviewerStage on its node, since the caller uses the result
    /// without a check.
    /// </summary>
    static ChestPreviewerStage MakeChest(string template, float x)
    {
        var stage = ViewerKit.Make(template)!;
        stage.LocalPosition = new(x, 0, 0);
        return stage.Get<ChestPreviewerStage>()!;
    }

    /// <summary>
    /// The factor 1 gives the texture one pixel for each screen pixel: a picture that covers 300 by
    /// 200 gets a texture of 300 by 200.
    /// </summary>
    static ChestPreviewerStage ShowChest(ChestPreviewerStage stage, Picture picture)
    {
        stage.Show(true);
        StagePictures.Attach(stage, picture, 1);
        return stage;
    }

    /// <summary>
    /// The layout's root node must carry a ViewerSamples, or the callers fail on their first access
    /// to it.
    /// </summary>
    static ViewerSamples Open(string layout, Node root) => Layouts.Make(layout, root).Get<ViewerSamples>()!;

    /// <summary>
    /// Shows the one shared viewer in a newly made view before handing it back, so callers can go
    /// straight on to SetHero.
    /// </summary>
    static HeroViewer HeroViewerIn(Node root)
    {
        HeroViewer.Instance!.Show(Open("ViewerHeroSample", root).views[0], 0);
        return HeroViewer.Instance;
    }

    /// <summary>
    /// Without a flat portrait there is nothing to fade from: a loaded model shows at once, another
    /// fades in when it arrives. Init must precede SetModel, which on an active node sets up the
    /// stage immediately and needs the picture by then.
    /// </summary>
    static void ShowIcon<T>(Picture picture, string model) where T : UI3DIcon, new()
    {
        var icon = picture.Node.Add<T>();
        icon.Init(null, picture, autoChangeTo3D: true);
        icon.SetModel(model, "", playAnimation: true);
    }
}
