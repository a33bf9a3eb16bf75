/*
 * Holds the simpler overlays of a broadcast: the two sides during a fight, a notice between
 * matches and the result. They take their states and tweens from UITvBase and add only content,
 * which the caller sets apart from Show.
 */
namespace Quarnel;

/// <summary>Who fights, while they fight.</summary>
public sealed class UITvHUD : UITvBase
{
    public UITvPlayerInfo? m_player1, m_player2;

    public void SetContent(TVUIData? match) => UITvPlayerInfo.ShowSides(m_player1, m_player2, match);
}

/// <summary>An overlay with a line of text, which goes with it, and a number.</summary>
public abstract class UITvNotice : UITvBase
{
    public Label? m_infoLabel, m_numberLabel;

    public override void Show(bool show)
    {
        base.Show(show);
        // The text goes as soon as hiding is asked for, while the tweens still have to run out.
        if (!show) SetInfo("");
    }

    public override void Reset()
    {
        base.Reset();
        SetInfo("");
    }

    public void SetInfo(string text) => Write(m_infoLabel, text);
    public void SetNumber(string text) => m_numberLabel.Write(text);

    protected override void OnCreated()
    {
        base.OnCreated();
        SetInfo("");
    }
}

/// <summary>What the channel says between its matches.</summary>
public sealed class UITvIntro : UITvNotice
{
    protected override void OnCreated()
    {
        base.OnCreated();
        // Has to follow the base call, which creates the curtain. The speed divides the durations,
        // so 2 halves them.
        curtain.SetSpeed(TVMgr.Instance.TvConfig.GetFloat("IntroAnimSpeed", 1));
    }
}

/// <summary>Who has won.</summary>
public sealed class UITvMatchResult : UITvNotice
{
    public UITvPlayerInfo? m_player1, m_player2;
    public Node? m_winnerObjP1, m_winnerObjP2;

    public void SetContent(TVUIData? match)
    {
        UITvPlayerInfo.ShowSides(m_player1, m_player2, match);
        var player = match?.PlayerInfo;
        m_winnerObjP1.Show(player is not null && match!.WinnerId == player.userId);
        // Any winner id other than the player's marks the second side; without a player neither
        // side is marked.
        m_winnerObjP2.Show(player is not null && match!.WinnerId != player.userId);
    }
}
