namespace Quarnel;

/// <summary>Keeps what the picker of crests and banners was opened with, for the screen that owns it.</summary>
sealed class AllianceLogoChoice
{
    public const string CRESTS = "ICON", BANNERS = "FLAG";

    int m_logoIndex;
    string m_filter = "";

    public void Open(UIAllianceLogoSelectPopPanel? panel, int logoIndex, Func<string, IReadOnlyCollection<int>> logos)
    {
        if (panel == null) return;
        m_logoIndex = logoIndex;
        if (m_filter == "") m_filter = CRESTS;
        panel.Show(true);
        panel.SetInfo(m_logoIndex, logos(m_filter));
    }

    public void Turn(UIAllianceLogoSelectPopPanel? panel, string? filter, Func<string, IReadOnlyCollection<int>> logos)
    {
        if (panel == null || TagOf(filter) is not { } tag) return;
        m_filter = tag;
        panel.SetInfo(m_logoIndex, logos(tag));
    }

    static string? TagOf(string? filter) => filter switch
    {
        "icons" => CRESTS,
        "flags" => BANNERS,
        _ => null,
    };
}
