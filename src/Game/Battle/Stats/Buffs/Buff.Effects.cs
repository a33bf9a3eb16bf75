/*
 * Shows the buff on its carrier and takes the signs away again. OnActivate calls PlayFX and
 * SetIndicatorIcon, and both OnDepleted and OnDisable call StopFX and RemoveIndicatorIcon, so a
 * used-up shield goes through the removal twice. StopFX empties what it remembers, which leaves
 * the second call no figures to revert.
 */
namespace Quarnel;

public sealed partial class Buff
{
    readonly AbilityDataBehaviorFXPack.BuffData m_buffFxData;
    /// <summary>
    /// The figures that were coloured, kept so that StopFX reverts exactly these even if the list
    /// of soldiers has changed since.
    /// </summary>
    readonly List<Node> m_tinted = [];
    AbilityFXPackPayload? m_fxPack;
    PlayedFX m_buffFx;

    void PlayFX()
    {
        var commander = m_target.ICO_Commander_Transform;
        var name = m_buffFxData.BuffFxName;
        if (!string.IsNullOrEmpty(name))
        {
            m_buffFx = new(FXMgr.PlayFX(name, commander, Vector3.Zero, Quaternion.Identity));
            if (m_buffFx.Node is { } effect) effect.SetLayer(commander.Layer);
            else Log.Warn($"Unable to spawn FX {name}.");
        }
        if (m_fxPack is not { HasBuffColor: true }) return;

        m_tinted.Add(commander);
        foreach (var soldier in m_target.ICO_Soldiers) m_tinted.Add(soldier.Node);
        foreach (var figure in m_tinted) ColorModifier.Modify(figure, m_fxPack.BuffColor, this, true, "");
    }

    void StopFX()
    {
        m_buffFx.End();
        m_buffFx = default;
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
