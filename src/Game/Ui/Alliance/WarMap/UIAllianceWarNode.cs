/*
 * Draws one place of the war and reports touches on it. SetContent chooses the model by tier, sets
 * flag and effect, shows or hides the plate, and starts the shield with its countdown. OnFrame
 * takes the shield away when its time is up, and OnDisabled stops both effects and hides the
 * plate. The slotType must be set from outside, as OnTap hands it to AllianceWarMgr to say which
 * place was meant.
 */
namespace Quarnel;

/// <summary>A place on the Heath: what stands there, whose flag it carries, and the shield of whoever has just come.</summary>
public sealed class UIAllianceWarNode : Component
{
    const string TAP_EFFECT = "fx_alliance_war_node_tap_feedback";
    const float PLATE_HEIGHT = 5;

    public Collider? btnTarget;

    /// <summary>One model for each tier.</summary>
    public Node[] NodeList = [];
    public string[] shieldFxList = [];
    public string slotType = "", FriendFxStr = "", EnemyFxStr = "";

    IFXInstance? nodeFxObj, shieldFx;
    GameTimer? m_shieldTime;
    UIAllianceWarNodeHUD? m_plate;

    static Vector4 Neutral => Colours.Parse("#C9BBA0");

    static Vector4 Ours => Colours.Parse("#3F6FB5");

    static Vector4 Theirs => Colours.Parse("#B5413F");

    public void SetContent(UIAllianceWarNodeBaseInfo? nodeInfo)
    {
        if (nodeInfo is null) return;
        var uiIndex = SetModelTier(nodeInfo.nodeLevel);
        SetCapNodeStatus(nodeInfo.status, nodeInfo.isFriend, uiIndex);
        ShowPlate(nodeInfo);
        // A negative pointSlot leaves the shield and its countdown as they were.
        if (nodeInfo.pointSlot < 0) return;
        // The old shield goes first, so repeated updates never stack two; with less than 1 second
        // left none follows.
        StopShield();
        if (nodeInfo.hubbleLeftTime < 1) return;
        m_shieldTime = new(nodeInfo.hubbleLeftTime, 1);
        shieldFx = Play(GetShieldFx(uiIndex));
    }

    /// <summary>Answers the number of its model.</summary>
    public int SetModelTier(int tier)
    {
        // Tiers count from 1: tier 3 turns on NodeList[2] and answers 2. Tier 0, or one above the
        // number of models, turns them all off.
        for (var i = 0; i < NodeList.Length; i++) NodeList[i].Active = tier == i + 1;
        return tier - 1;
    }

    public void SetCapNodeStatus(AllianceWarNodeStatus warNodeStatus, bool isFriend, int uiIndex)
    {
        if (NodeList.ElementAtOrDefault(uiIndex) is not { } model) return;
        // Stays empty for a neutral place or a model without a flag; Play then answers null, and
        // only the old effect is stopped.
        var effect = "";
        if (model.Get<UI3DAllianceFlagHelper>() is { } flag)
        {
            var isNeutral = warNodeStatus == AllianceWarNodeStatus.Neutral;
            if (!isNeutral) effect = isFriend ? FriendFxStr : EnemyFxStr;
            Paint(flag, isNeutral, isFriend);
        }
        Stop(ref nodeFxObj);
        nodeFxObj = Play(effect);
    }

    public string? GetShieldFx(int uiIndex) => shieldFxList.ElementAtOrDefault(uiIndex);

    protected override void OnFrame()
    {
        if (m_shieldTime is { } timer && timer.Update() && timer.Remaining <= 0) StopShield();
    }

    protected override void OnDisabled()
    {
        if (GameCore.IsQuiting) return;
        StopShield();
        Stop(ref nodeFxObj);
        // Only hidden, so ShowPlate can use it again; OnDestroyed removes it for good.
        m_plate.OrNone()?.Hide();
    }

    protected override void OnDestroyed()
    {
        if (m_plate.OrNone() is { } plate) Node.Destroy(plate.Node);
    }

    static void Paint(UI3DAllianceFlagHelper flag, bool isNeutral, bool isFriend)
    {
        flag.flagPedestalMesh?.OwnMaterial?.Set(Property.TINT, isNeutral ? Neutral : isFriend ? Ours : Theirs);
        // The pedestal is tinted by now; without a flag mesh or the art settings, only the cloth
        // keeps its old material.
        if (flag.flagMesh is not { } crest || AllianceArtCfg.Instance.OrNone() is not { } art) return;
        crest.Shared = [isNeutral ? art.NeutralNodeFlagMat : isFriend ? art.OwnerNodeFlagMat : art.EnemyNodeFlagMate];
    }

    /// <summary>
    /// Taking the field by reference lets it be cleared here as well, so no handle to a stopped
    /// effect is left behind.
    /// </summary>
    static void Stop(ref IFXInstance? effect)
    {
        FXMgr.StopFX(effect);
        effect = null;
    }

    /// <summary>Calls the manager, whose answer shows the place.</summary>
    void OnTap(Gesture gesture)
    {
        SoundMgr.PlayUISound("siege_fortress_tap");
        FXMgr.PlayFX(TAP_EFFECT, Node.Position, default);
        AllianceWarMgr.Instance.HandleAllianceWarNodeClick(slotType);
    }

    IFXInstance? Play(string? effect)
    {
        // Answers null for an empty name as well as for an effect that the manager did not start,
        // so callers can store the result unchecked.
        if (string.IsNullOrEmpty(effect) || FXMgr.PlayFX(effect, Node, Vector3.Zero, default) is not { } playing) return null;
        playing.Node.LocalScale = Vector3.One;
        return playing;
    }

    void StopShield()
    {
        // The timer goes together with the effect, or OnFrame would go on counting for a shield
        // that is no longer shown.
        m_shieldTime = null;
        Stop(ref shieldFx);
    }

    /// <summary>Only people have one.</summary>
    void ShowPlate(UIAllianceWarNodeBaseInfo info)
    {
        if (info.status == AllianceWarNodeStatus.Neutral)
        {
            m_plate.OrNone()?.Hide();
            return;
        }
        // Made on the first update with a holder, 5 units above the place, and used again by later
        // ones.
        if (m_plate == null) m_plate = UIAllianceWarNodeHUD.Create(new("Plate", Node) { LocalPosition = new(0, PLATE_HEIGHT, 0) });
        m_plate?.SetHudInfo(info);
        m_plate?.Show();
    }
}
