/*
 * Fills a notice from its provider with a picture and up to three texts, each hidden when its key
 * stands for no text.
 */
namespace Quarnel;

/// <summary>A notice with a picture.</summary>
public sealed class GameDialogHeroesPromo : Component, IGameDialog<IHeroPromoDataProvider>
{
    public Picture? background;
    public Button? closebtn;
    public Label? title, briefLabel, detaillabel;
    public Node? textbg;
    /// <summary>
    /// The close button closes the dialog of this name, so it has to equal the name the notice was
    /// opened under.
    /// </summary>
    public string m_dialogName = "HeroesPromoDialog";

    public void OnOpen(IHeroPromoDataProvider provider) => SetContent(provider);

    protected override void OnCreated() => closebtn?.OnClick.Add(OnCloseButtonCallBack);

    /// <summary>
    /// The match is exact: "NULL" hides the label, while "null" would be looked up as a key.
    /// </summary>
    static bool IsText(string key) => key is not ("" or "NULL");

    static void Write(Label? label, string key)
    {
        label.Show(IsText(key));
        if (IsText(key)) label.Write(UIUtility.GetLocal(key));
    }

    void SetContent(IHeroPromoDataProvider provider)
    {
        UIUtility.SetTexture(background, provider.iconPath, "missing_texture");
        Write(title, provider.titleStr);
        Write(briefLabel, provider.briefStr);
        Write(detaillabel, provider.detailStr);
        // The backing follows the detail text alone; title and brief can stand without it.
        textbg.Show(IsText(provider.detailStr));
    }

    void OnCloseButtonCallBack() => GameUI.CloseDialog(m_dialogName);
}
