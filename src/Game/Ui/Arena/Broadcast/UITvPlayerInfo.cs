namespace Quarnel;

/// <summary>One side of a match.</summary>
public sealed class UITvPlayerInfo : Component
{
    public Label? m_name, m_level, m_stats1, m_stats2;
    public Picture? m_portrait, m_portraitFrame;
    /// <summary>Round the level, which a stop of the road does not have.</summary>
    public Node? m_medal;

    /// <summary>The left side is a player; the right one may be a stop of the road.</summary>
    public static void ShowSides(UITvPlayerInfo? left, UITvPlayerInfo? right, TVUIData? match)
    {
        left?.SetContent(match?.PlayerInfo);
        if (match is not { CampaignName: not "" }) right?.SetContent(match?.EnemyInfo);
        else right?.Reset(match.OpponentName, match.PveIcon, match.PveFrame);
    }

    public void SetContent(UIReplayPlayerInfo? info)
    {
        if (info is null)
        {
            Reset("", "", "");
            return;
        }
        m_name.Write(info.name);
        m_level.Write(info.level.ToString());
        m_medal.Show(true);
        m_stats1.Write($"{UIUtility.GetLocal("EDITTEAM/POWER_COLON").TrimEnd()} {info.power}");
        m_stats2.Write($"{UIUtility.GetLocal("PVP/RATING")} {info.rating}");
        SetTexture(m_portrait, info.icon);
        SetTexture(m_portraitFrame, info.iconFrame);
    }

    public void Reset(string name, string icon, string frame)
    {
        m_name.Write(name != "" ? name : UIUtility.GetLocal("CAMPAIGN/ENEMY_NAME"));
        m_level.Write("0");
        m_medal.Show(false);
        m_stats1.Write("");
        m_stats2.Write("");
        SetTexture(m_portrait, icon);
        SetTexture(m_portraitFrame, frame);
    }

    /// <summary>Without a texture the old one stays.</summary>
    static void SetTexture(Picture? picture, string path)
    {
        if (picture != null && path != "") UIUtility.SetImage(picture, path);
    }
}
