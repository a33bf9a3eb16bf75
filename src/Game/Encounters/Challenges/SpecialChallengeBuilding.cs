/*
 * Shows or hides a building's fires and gate, and picks its picture, by which events are running.
 * It refreshes itself once when enabled and again at each onSpecialChallengeUpdate, until it is
 * disabled. UpdateBuilding also stores the open state in the shared IsActived, which is not
 * recomputed between updates.
 */
namespace Quarnel;

/// <summary>The fairground's fires, and the gate that stands there while the stair is open or strays are about.</summary>
public sealed class SpecialChallengeBuilding : Component
{
    sealed class Shared { public bool IsActived; }

    public Node? fires, protal;
    public Renderer? imgRenderer;

    /// <summary>Whether the stair is open.</summary>
    public static bool IsActived { get => World.State<Shared>().IsActived; set => World.State<Shared>().IsActived = value; }

    public void UpdateBuilding()
    {
        var challenge = SpecialChallengeMgr.GetMySpecialChallenge();
        var isStrayWeek = MiniBossMgr.Instance.MiniEventActived;
        IsActived = !SpecialChallengeMgr.IsEnd;
        ShowFires(IsActived || isStrayWeek || !SpecialEventMgr.Instance.IsEnd);
        ShowProtal(IsActived || isStrayWeek);
        // The open stair's picture goes before the strays'; with neither, the last picture stays
        // on the hidden gate.
        if (IsActived) ShowImage(challenge?.buildingImg);
        else if (isStrayWeek) ShowImage(MgrResMiniEvent.GetResMiniEvent($"MN{MiniBossMgr.Instance.currentPhase}")?.buildingImage);
    }

    public void ShowFires(bool show) => fires.Show(show);

    public void ShowProtal(bool val) => protal.Show(val);

    protected override void OnEnabled()
    {
        SpecialChallengeMgr.Instance.onSpecialChallengeUpdate += UpdateBuilding;
        // The event reports later changes only, so the present state is fetched here.
        UpdateBuilding();
    }

    protected override void OnDisabled()
    {
        SpecialChallengeMgr.Instance.onSpecialChallengeUpdate -= UpdateBuilding;
    }

    void ShowImage(string? name)
    {
        if (!string.IsNullOrEmpty(name) && imgRenderer != null && UIUtility.GetUITexture(name) is { } picture)
            imgRenderer.OwnMaterial?.Set(Property.PICTURE, picture);
    }
}
