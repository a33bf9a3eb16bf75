/*
 * Polls the local player's acorn count each frame and rewrites the label when it changes.
 */
namespace Quarnel;

/// <summary>The acorns that the player holds.</summary>
public sealed class UIAcornCount : Component
{
    public Label labelAcorns = null!;

    /// <summary>
    /// Differs from 0, so that a first count of 0 is written too.
    /// </summary>
    int m_shown = -1;

    protected override void OnFrame()
    {
        if (PlayerMgr.GetLocalPlayer() is not { } player) return;
        var acorns = player.GetItem(Purchaser.ACORN)?.number ?? 0;
        if (acorns == m_shown) return;
        m_shown = acorns;
        labelAcorns.Text = UIUtility.NumFormat(acorns);
    }
}
