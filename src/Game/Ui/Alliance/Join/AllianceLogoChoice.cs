namespace Quarnel;

/// <summary>Keeps which page of the picker was open last, crests or banners, for the screen that owns it.</summary>
sealed class AllianceLogoChoice
{
    public const string CRESTS = "ICON", BANNERS = "FLAG";

    string m_filter = CRESTS;

    public void Open(UIAllianceLogoSelectPopPanel? panel, int logoIndex, Func<string, IReadOnlyCollection<int>> logos)
    {
        if (panel == null) return;
        panel.Show(true);
        panel.SetInfo(logoIndex, logos(m_filter));
    }

    public void Turn(UIAllianceLogoSelectPopPanel? panel, string? filter, Func<string, IReadOnlyCollection<int>> logos)
    {
        if (panel == null || TagOf(filter) is not { } tag) return;
        m_filter = tag;
        panel.SetInfo(panel.Chosen, logos(tag));
    }

    static string? TagOf(string? filter) => filter switch
    {
        "icons" => CRESTS,
        "flags" => BANNERS,
        _ => null,
    };
}
