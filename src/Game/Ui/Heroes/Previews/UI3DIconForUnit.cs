namespace Quarnel;

/// <summary>A living icon that shows the whole unit, in the player's colour.</summary>
public class UI3DIconForUnit : UI3DIcon
{
    const float CAMERA_SIZE = 1.7f, CAMERA_HEIGHT = 1.7f;

    /// <summary>Metres, with hat and weapon. Whoever is lower is filmed from nearer.</summary>
    const float MAN = 2.2f, NEAREST = 0.6f;

    float m_previousCameraOrthographicSize;

    protected override void SetupStage()
    {
        base.SetupStage();
        FrameWholeUnit();
    }

    protected override void ReleaseStage()
    {
        if (m_previousCameraOrthographicSize > 0) m_stage.OrNone()?.camera?.OrthoSize = m_previousCameraOrthographicSize;
        base.ReleaseStage();
    }

    protected override void HandleOnStageLoaded()
    {
        base.HandleOnStageLoaded();
        FrameWholeUnit();       // the stage has just turned to the face
        if (m_stage?.root?.Children is not [var model]) return;
        model.LocalScale = Vector3.One;
        CharacterDef.SetDyeColor(m_stage.Model, ViewerKit.TroopColor);
    }

    void FrameWholeUnit()
    {
        if (m_stage.OrNone()?.camera is not { } camera) return;
        if (m_previousCameraOrthographicSize == 0) m_previousCameraOrthographicSize = camera.OrthoSize;
        var share = m_stage!.Model is { } model ? Math.Clamp(CharacterDef.HeightOf(model) / MAN, NEAREST, 1) : 1;
        camera.OrthoSize = CAMERA_SIZE * share;
        camera.Node.LocalPosition = camera.Node.LocalPosition with { Y = CAMERA_HEIGHT * share };
    }
}

public sealed class UI3DIconForTroop : UI3DIconForUnit
{
    protected override void SetupStage()
    {
        IsTroop = true;
        base.SetupStage();
    }
}
