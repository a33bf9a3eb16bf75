using ArrowType = Quarnel.UITutorialArrow.ArrowType;

namespace Quarnel;

/// <summary>Lets the player choose one building only, perhaps after the camera has gone there.</summary>
public sealed class TActionRequiredBuildingTap : TActionBasicText
{
    const float WIDTH_SHARE = 0.9f;

    BuildingType m_type;
    ArrowType m_attrowType;
    bool m_fixCamera, m_panBuildingOnly, required, cameraFixed;
    float m_tapScale = 1;
    Node? m_tapEffect;
    Collider? m_body;

    /// <summary>A locked one can't be chosen.</summary>
    public override bool IsPossible => m_panBuildingOnly || BuildingBehavior.Instance.GetInst(m_type) is not { isLock: true };

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        base.LoadFrom(sheet, tabName, row);
        m_type = sheet.GetEnum(tabName, "Building Type", row, BuildingType.BUILDING_NONE);
        m_fixCamera = sheet.GetBool(tabName, "Fix Camera", row, false);
        m_panBuildingOnly = sheet.GetBool(tabName, "Pan Building Only", row, false);
        m_tapScale = sheet.GetFloat(tabName, "Scale", row, 1);
        m_attrowType = sheet.GetString(tabName, "Arrow Direction", row, "Down").ToLowerInvariant() switch
        {
            "up" => ArrowType.Up,
            "down" => ArrowType.Down,
            "left" => ArrowType.Left,
            "right" => ArrowType.Right,
            _ => m_attrowType,
        };
    }

    public override TutorialAction MakeCopy()
    {
        var copy = new TActionRequiredBuildingTap
        {
            m_type = m_type, m_fixCamera = m_fixCamera, m_attrowType = m_attrowType, m_tapScale = m_tapScale, m_panBuildingOnly = m_panBuildingOnly,
        };
        CopyTo(copy);
        return copy;
    }

    public override void Execute()
    {
        required = cameraFixed = false;
        GameUI.FullScreenOpMask(CheckForBlockedButton);
        TutorialMgr.Instance.SetRequireTapBuilding(true);
    }

    public override void UpdateAction()
    {
        if (required)
        {
            if (m_body is null) return;
            if (HasWindowChanged()) PlaceMask();
            if (!sent) SendText();
            return;
        }
        if (GameCore.CityCamera is not { IsTutorialInited: true } camera || BuildingBehavior.Instance.GetCtrl(m_type) is not { } building) return;
        if (m_fixCamera && !cameraFixed)
        {
            cameraFixed = true;
            camera.IsTutorialInited = false;
            camera.ReleaseFocusToBuilding(m_type);
            return;
        }
        required = true;
        if (m_panBuildingOnly) End();
        else Require(building);
    }

    public override void Abort()
    {
        required = true;
        m_body = null;
        TutorialUtility.EndTapEffect(m_tapEffect);
        BuildingBehavior.Instance.onBuildingSelectionChanged -= HandleBuildingSelectionChanged;
        GameUI.DisableOpMask();
        CloseText();
        BuildingCtrl.globalSelectRspFilter = BuildingType.BUILDING_NONE;
        TutorialMgr.Instance.SetRequireTapBuilding(false);
    }

    void Require(BuildingCtrl building)
    {
        BuildingCtrl.globalSelectRspFilter = m_type;
        m_body = building.Node.GetDown<Collider>();
        if (m_body is null)
        {
            Log.Info("TActionRequiredBuildingTap.UpdateAction() can not find Collider in ctrl");
            Step?.stepFail = true;
            End();
            return;
        }
        PlaceMask();
        BuildingBehavior.Instance.onBuildingSelectionChanged += HandleBuildingSelectionChanged;
    }

    void PlaceMask()
    {
        var centre = UIUtility.WorldPointToUI(m_body!.Bounds.Centre) with { Z = 0 };
        var corner = UIUtility.WorldPointToUI(m_body.Bounds.High) with { Z = 0 };
        var size = Vector3.Distance(centre, corner) * m_tapScale;
        m_tapEffect = m_tapEffect.OrNone() ?? TutorialUtility.CreateLoopTapEffect(centre);
        m_tapEffect?.LocalPosition = centre;
        GameUI.BasicEnableOpMask(centre, new(size * WIDTH_SHARE, size), m_attrowType);
    }

    void HandleBuildingSelectionChanged(BuildingType type, bool select, string context)
    {
        if (type == m_type && select) End();
    }

    void End()
    {
        Abort();
        ActionComplete();
    }
}
