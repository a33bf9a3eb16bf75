namespace Quarnel;

/// <summary>Films a model's face.</summary>
public sealed class HeroIconPortraitViewerStage : StandaloneHeroViewerStage
{
    /// <summary>Also for a model that was here already: its last borrower may have moved the camera.</summary>
    protected override void OnHeroReady(bool alreadyLoaded)
    {
        base.OnHeroReady(alreadyLoaded);
        if (Model?.Child("ICON") is not { } anchor || camera == null || root == null) return;
        camera.Node.LocalPosition = camera.Node.LocalPosition with { Y = root.PointToLocal(anchor.Position).Y };
    }

    [Template(nameof(HeroIconPortraitViewerStage))]
    static void Build(Node set)
    {
        var stage = Furnish<HeroIconPortraitViewerStage>(set, CharacterDef.LoadType.Icon);
        stage.root!.LocalAngles = new(0, -16, 0);
        stage.camera!.Node.LocalPosition = new(0, 1.5f, 4);
        stage.camera.Node.LocalAngles = new(0, 180, 0);
        stage.camera.Ortho = true;
        stage.camera.OrthoSize = .56f;
    }
}
