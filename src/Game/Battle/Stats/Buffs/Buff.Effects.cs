namespace Quarnel;

public sealed partial class Buff
{
    readonly AbilityFXPackPayload? m_fxPack;
    readonly AbilityDataBehaviorFXPack.BuffData m_buffFxData;
    readonly List<Node> m_tinted = [];
    IFXInstance? m_buffFx;
    int m_buffFxId;

    void PlayFX()
    {
        var commander = m_target.ICO_Commander_Transform;
        var name = m_buffFxData.BuffFxName;
        if (!string.IsNullOrEmpty(name))
        {
            m_buffFx = FXMgr.PlayFX(name, commander, Vector3.Zero, Quaternion.Identity);
            m_buffFxId = m_buffFx?.Id ?? 0;
            if (m_buffFx is null) Log.Warn($"Unable to spawn FX {name}.");
            else m_buffFx.Node.SetLayer(commander.Layer);
        }
        if (m_fxPack is not { HasBuffColor: true }) return;

        m_tinted.Add(commander);
        foreach (var soldier in m_target.ICO_Soldiers) m_tinted.Add(soldier.Node);
        foreach (var figure in m_tinted) ColorModifier.Modify(figure, m_fxPack.BuffColor, this, true, "");
    }

    void StopFX()
    {
        // One that ended by itself may be playing for somebody else by now, under a new id.
        if (Live.Exists(m_buffFx) && m_buffFx.Id == m_buffFxId)
        {
            if (m_buffFx.Node.Get<FXAnimCtrl>() is { } animation) animation.EndFX();
            else FXMgr.StopFX(m_buffFx);
        }
        m_buffFx = null;

        foreach (var figure in m_tinted)
            if (figure != null) ColorModifier.Revert(figure, this);
        m_tinted.Clear();
    }

    void SetIndicatorIcon()
    {
        if (string.IsNullOrEmpty(m_buffFxData.BuffIndicatorIcon)) return;
        m_target.ICO_AddBuffIndicatorIcon(new()
        {
            owner = m_target,
            buffStat = BuffStatType,
            id = Id,
            icon = m_buffFxData.BuffIndicatorIcon,
            isDebuff = IsDeBuff,
            time = m_buffDuration,
        });
    }

    void RemoveIndicatorIcon() => m_target.ICO_RemoveBuffIndicatorIcon(Id, BuffStatType);
}
