namespace Quarnel;

public sealed partial class HeroGroupViewer
{
    /// <summary>One unit to show, with its place in the formation.</summary>
    public sealed record HeroInfo(string model, string awakeningType, int row, int col, bool isTower = false, bool notShow = false,
        float rotate = 0, Vector3 localPosition = default, bool useLocalPosition = false, Vector3 localScale = default,
        bool useLocalScale = false, Element element = Element.NULL)
    {
        public int row { get; } = Math.Clamp(row, 0, GRID_ROW_MAX - 1);
        public int col { get; } = Math.Clamp(col, 0, GRID_COL_MAX - 1);
    }

    const int GRID_ROW_MAX = 5, GRID_COL_MAX = 3;

    /// <summary>Metres that a figure may fill, and how much larger than the others one that stands alone may be.</summary>
    const float PICTURE_HEIGHT = 2.2f, LARGEST = 1.6f;

    public float totalWidthMin = 5, totalWidthMax = 10;
    public float cameraFovMin = 10, cameraFovMax = 25;
    public Vector3 towerStagePosition, towerStageScale = new(2);

    void Reorganize()
    {
        if (m_stageMgr.UsedStagesCount == 0) return;
        var inLine = new List<HeroGroupViewerStage>();
        foreach (var stage in m_stageMgr.UsedStages.Cast<HeroGroupViewerStage>())
        {
            if (!stage.Info!.isTower || m_useLocalPosition)
            {
                inLine.Add(stage);
                continue;
            }
            stage.Node.LocalPosition = towerStagePosition;
            stage.Node.LocalScale = towerStageScale;
        }
        if (inLine is [{ Info.useLocalScale: false } lone]) FillPicture(lone);
        AdjustCamera(SmartPosition(inLine));
        Call(nameof(NotifyReady));
    }

    /// <summary>The camera is as near as it comes, and a small one would be lost there.</summary>
    static void FillPicture(HeroGroupViewerStage lone)
    {
        lone.Node.LocalScale = Vector3.One;
        if (lone.Model is { } model) lone.Node.LocalScale = new(Math.Clamp(PICTURE_HEIGHT / CharacterDef.HeightOf(model), 1, LARGEST));
    }

    /// <summary>Gives everybody a place across the picture, in the formation's order, and as deep as his column. Answers the width.</summary>
    float SmartPosition(List<HeroGroupViewerStage> stages)
    {
        if (stages.Count == 0) return 0;
        var spacing = stages.Aggregate(Vector3.Zero, static (sum, stage) => sum + stage.GetStaticBounds().Size) / stages.Count;
        var width = spacing.X * stages.Count;
        if (m_useLocalPosition) return width;

        var middleColumn = (stages.DistinctBy(static stage => stage.Info!.col).Count() - 1) / 2f;
        var x = (width - spacing.X) / 2;
        foreach (var stage in stages.OrderBy(static stage => stage.Info!.row).ThenBy(static stage => stage.Info!.col))
        {
            stage.Node.LocalPosition = new(x, 0, (middleColumn - stage.Info!.col) * spacing.Z);
            x -= spacing.X;
        }
        return width;
    }

    void AdjustCamera(float width)
    {
        var share = (Math.Clamp(width, totalWidthMin, totalWidthMax) - totalWidthMin) / (totalWidthMax - totalWidthMin);
        camera.OrNone()?.FieldOfView = float.Lerp(cameraFovMin, cameraFovMax, share);
    }
}
