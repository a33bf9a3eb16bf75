/*
 * Leads the player to one building in the city, or only moves the camera there. Aim works in
 * stages over several calls: it waits for the camera, sends it to the building once if the row
 * asks for that, ends at once for a pan-only row, and otherwise returns the building's place on
 * the canvas. Listen limits selection to the wanted type and waits for the selection event, which
 * ends the action; StopListening undoes both.
 */
using ArrowType = Quarnel.UITutorialArrow.ArrowType;

namespace Quarnel;

/// <summary>Lets the player choose one building only, perhaps after the camera has gone there.</summary>
public sealed class TActionRequiredBuildingTap : TActionSpotlight
{
    const float WIDTH_SHARE = 0.9f;

    BuildingType m_type;
    bool m_fixCamera, m_panBuildingOnly, cameraFixed;
    float m_tapScale = 1;

    /// <summary>A locked one can't be chosen.</summary>
    public override bool IsPossible => m_panBuildingOnly || BuildingBehavior.Instance.GetInst(m_type) is not { isLock: true };

    /// <summary>
    /// The controller is part of the test because Aim uses it without a null check.
    /// </summary>
    protected override bool IsInReach =>
        GameUI.CurrentScreen == GameUI.MANOR && Live.Exists(GameCore.CityCamera) && BuildingBehavior.Instance.GetCtrl(m_type) is not null;

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        base.LoadFrom(sheet, tabName, row);
        m_type = sheet.GetEnum(tabName, "Building Type", row, BuildingType.BUILDING_NONE);
        m_fixCamera = sheet.GetBool(tabName, "Fix Camera", row, false);
        m_panBuildingOnly = sheet.GetBool(tabName, "Pan Building Only", row, false);
        m_tapScale = sheet.GetFloat(tabName, "Scale", row, 1);
        // A missing cell counts as "Down", while an unknown word keeps the arrow that stood
        // before.
        m_arrowType = sheet.GetString(tabName, "Arrow Direction", row, "Down").ToLowerInvariant() switch
        {
            "up" => ArrowType.Up,
            "down" => ArrowType.Down,
            "left" => ArrowType.Left,
            "right" => ArrowType.Right,
            _ => m_arrowType,
        };
    }

    public override void Execute()
    {
        base.Execute();
        TutorialMgr.Instance.SetRequireTapBuilding(true);
    }

    public override void Abort()
    {
        base.Abort();
        TutorialMgr.Instance.SetRequireTapBuilding(false);
    }

    protected override Bounds? Aim()
    {
        // Behind a question the camera rests, or draws into a smaller picture: no place on the canvas can be told from it.
        if (GameCore.CityCamera is not { IsTutorialInited: true, MyCamera: { Enabled: true, Target: null } } camera) return null;
        if (m_fixCamera && !cameraFixed)
        {
            // Remembered before the move, so the next call does not send the camera off again.
            cameraFixed = true;
            // Turned off so that the check at the top returns null until the camera is reported
            // ready again; a place measured during the move would be wrong a moment later.
            camera.IsTutorialInited = false;
            camera.ReleaseFocusToBuilding(m_type);
            return null;
        }
        // Stands after the camera step, so a row with both flags first sends the camera and ends
        // only on a later call. Without Fix Camera it ends on the first call that finds the camera
        // ready.
        if (m_panBuildingOnly)
        {
            End();
            return null;
        }
        if (BuildingBehavior.Instance.GetCtrl(m_type)!.Node.GetDown<Collider>() is { } body) return PlaceOf(body);
        Log.Info("TActionRequiredBuildingTap.UpdateAction() can not find Collider in ctrl");
        // Without a collider there is no place to point at, so the step is marked as failed and
        // the action ends rather than hold up the lesson.
        Step?.stepFail = true;
        End();
        return null;
    }

    protected override void Listen()
    {
        BuildingCtrl.globalSelectRspFilter = m_type;
        BuildingBehavior.Instance.onBuildingSelectionChanged += HandleBuildingSelectionChanged;
    }

    protected override void StopListening()
    {
        // Lets the camera move again if the action is run once more.
        cameraFixed = false;
        BuildingCtrl.globalSelectRspFilter = BuildingType.BUILDING_NONE;
        BuildingBehavior.Instance.onBuildingSelectionChanged -= HandleBuildingSelectionChanged;
    }

    /// <summary>Whoever has left the town needs no look at it.</summary>
    protected override void LetGo()
    {
        if (m_panBuildingOnly) End();
        else base.LetGo();
    }

    Bounds PlaceOf(Collider body)
    {
        // Depth is dropped from both points, so the distance below is measured flat on the canvas.
        var centre = UIUtility.WorldPointToUI(body.Bounds.Centre) with { Z = 0 };
        var corner = UIUtility.WorldPointToUI(body.Bounds.High) with { Z = 0 };
        // The distance from centre to corner serves as the full height. With the centre at (0, 0),
        // the corner at (30, 40) and a scale of 1, the height is 50 and the width 45, so the box
        // reaches 22.5 to each side and 25 up and down.
        var height = Vector3.Distance(centre, corner) * m_tapScale;
        var half = new Vector3(height * WIDTH_SHARE, height, 0) / 2;
        return new(centre - half, centre + half);
    }

    void HandleBuildingSelectionChanged(BuildingType type, bool select, string context)
    {
        // The event also reports deselection, which must not count as the player's choice.
        if (type == m_type && select) End();
    }
}
