/*
 * The editor part of the player's page, for portrait, frame and name. OpenEditor copies the
 * provider's current values into the fields and lists. Portrait and frame are previewed at once
 * but reach the provider only in CloseEditor, while a name goes out through its own button, after
 * a check of length and gems. The current picks live in m_curIconStr and m_curIconFrameStr, which
 * the tile renderers compare against.
 */
namespace Quarnel;

public sealed partial class GameScreenPlayer
{
    public Node? editorPanel;
    public UIWrapListHelper? iconWrapList, iconFrameWrapList;
    public TextInput? inputName;
    public Button? btnUpdateName, btnEditorClose, btnEdit;
    public Label? costValue;
    public Table? costRoot;

    string m_curIconStr = "", m_curIconFrameStr = "";
    List<string>? m_iconList, m_frameList;

    int Cost => m_infoProvider?.updateNameCost ?? 0;

    void SetUpEditor()
    {
        btnEdit?.OnClick.Add(OpenEditor);
        btnEditorClose?.OnClick.Add(CloseEditor);
        btnUpdateName?.OnClick.Add(HandleBtnNameUpdateClick);
        if (inputName is not { } input) return;
        input.OnChange.Add(OnNameTyped);
        PlayerNameField.SetUp(input);
    }

    void OpenEditor()
    {
        editorPanel?.Active = true;
        InitEditorPanelInfo();
    }

    void InitEditorPanelInfo()
    {
        if (m_infoProvider is not { } provider || provider.GetCurPlayer() is not { } info) return;
        inputName?.Value = info.name;
        btnUpdateName?.Enabled = false;
        UpdateCost();
        (m_curIconStr, m_curIconFrameStr) = (info.icon, info.frameIcon);
        // The current picks must be set before the lists are filled, since RenderIcon and
        // RenderFrame mark the tile that equals them.
        CreatIconItems(provider.GetSelectIconList());
        CreateFrameIcon(provider.GetSelectFrameIconList());
    }

    /// <summary>New portraits come first; one that was offered stays.</summary>
    void CreatIconItems(List<string> icons)
    {
        // The first list is kept itself, not copied. Later ones add only unknown portraits, each
        // at the front, so [a, b] followed by an offer of c and d becomes [d, c, a, b].
        if (m_iconList is null) m_iconList = icons;
        else foreach (var icon in icons) if (!m_iconList.Contains(icon)) m_iconList.Insert(0, icon);
        Fill(iconWrapList, m_iconList.Count, RenderIcon);
    }

    void CreateFrameIcon(List<string> frames)
    {
        // Frames are replaced each time, unlike portraits.
        m_frameList = frames;
        Fill(iconFrameWrapList, frames.Count, RenderFrame);
    }

    static void Fill(UIWrapListHelper? list, int count, UIWrapContentRenderDelegate render)
    {
        if (list is null) return;
        // The renderer is set before the count, so that a refresh already draws with it.
        list.OnRenderEvent = render;
        list.RefreshCount(count, resetPosition: true);
    }

    void RenderIcon(Node item, int index)
    {
        // An index beyond the list, or a node without the helper, is passed over.
        if (item.Get<UIPlayerIconSelectHelper>() is not { } tile || m_iconList?.ElementAtOrDefault(index) is not { } icon) return;
        item.Name = $"icon_{icon}";
        tile.SetInfo(icon);
        tile.SetMarked(icon == m_curIconStr);
    }

    void RenderFrame(Node item, int index)
    {
        if (item.Get<UIPlayerIconSelectHelper>() is not { } tile || m_frameList?.ElementAtOrDefault(index) is not { } frame) return;
        item.Name = $"icon_frame_{frame}";
        tile.SetFrameIconInfo(frame);
        tile.SetMarked(frame == m_curIconFrameStr);
    }

    public void IconSelect(string icon)
    {
        if (icon == m_curIconStr) return;
        m_curIconStr = icon;
        ShowPortrait(icon);
        // Redraws the visible tiles so that the mark moves to the new pick.
        iconWrapList?.RefreshCurrentPage();
    }

    public void IconFrameSelect(string frame)
    {
        if (frame == m_curIconFrameStr) return;
        m_curIconFrameStr = frame;
        UIUtility.SetTexture(playerFrameIcon, frame, MISSING);
        UIUtility.SetTexture(rootPlayerFrame, frame, MISSING);
        iconFrameWrapList?.RefreshCurrentPage();
    }

    void CloseEditor()
    {
        editorPanel?.Active = false;
        if (m_infoProvider is not { } provider || provider.GetCurPlayer() is not { } info) return;
        // Both values are sent even if one alone has changed. An empty pick does not count as a
        // change.
        if (m_curIconStr != "" && m_curIconStr != info.icon || m_curIconFrameStr != "" && m_curIconFrameStr != info.frameIcon)
            provider.UpdatePlayerIcon(m_curIconStr, m_curIconFrameStr);
    }

    // ---- the name

    void OnNameTyped()
    {
        btnUpdateName?.Enabled = inputName!.Value != "" && inputName.Value != m_infoProvider?.GetCurPlayer()?.name;
    }

    void UpdateCost()
    {
        if (costValue is not { } label || m_infoProvider?.GetCurPlayer() is not { } info) return;
        // With a cost of 100 and 40 gems the text is "[ff0000]100", with 100 gems it is "100". A
        // cost of 0 hides the label.
        label.Text = Cost > info.gemCurrency ? $"[ff0000]{Cost}" : Cost.ToString();
        label.Node.Active = Cost > 0;
        if (costRoot is null) return;
        costRoot.Enabled = true;
        costRoot.Reposition();
    }

    void HandleBtnNameUpdateClick()
    {
        if (inputName is null || !PlayerNameField.CheckLength(inputName.Value) || m_infoProvider?.GetCurPlayer() is not { } info) return;
        // Three ways out: too few gems leads to the shortage offer, a free change goes straight
        // through, and anything else asks first. With cost 0 and no gems, 0 < 0 is false, so the
        // change is still free.
        if (info.gemCurrency < Cost) Shortage.Offer(GameThing.GameGemCurrency, "screen_player_update_name");
        else if (Cost < 1) HandleCostConfirm();
        else
            GameUI.PromptGemCost(UIUtility.GetLocal("PLAYER/UPDATE_PLAYER_NAME_TITLE"), UIUtility.GetLocal("PLAYER/UPDATE_PLAYER_NAME_CONTENT"),
                Cost, UIUtility.GetGemIcon(), HandleCostConfirm);
    }

    /// <summary>
    /// Reads the field when the player agrees, not when he was asked. The page shows the new name
    /// once the provider reports a change.
    /// </summary>
    void HandleCostConfirm() => m_infoProvider?.UpdatePlayerName(inputName!.Value);
}
