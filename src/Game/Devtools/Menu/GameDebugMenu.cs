/*
 * Makes one button for each configured element in the first frame and shows them a layer at a
 * time. A click passes the element's id to OnUserButtonClick, the element's Progress decides what
 * happens, and a layer comes back through EnterLayer, which swaps the visible buttons. m_on and
 * m_layer remember whether the menu is open and on which page. Init reads the two settings that
 * decide whether the menu may be seen, and opened or closed dialogs have that checked again.
 */
namespace Quarnel;

/// <summary>The developers' menu: pages of buttons behind one of their own. Players never see it.</summary>
public sealed partial class GameDebugMenu : Component
{
    const float QUIT_DELAY = 3;
    const string GENERAL = "<General>", OPTIONS = "Options";
    const int LAYER_AT_START = 18, LAYER_WHEN_ALLOWED = 31;

    sealed class Shared { public bool combatGodMode; }
    static Shared S => World.State<Shared>();

    public Button? buttonDebug;
    public Vector4 buttonDebugColorOn = Colours.White, buttonDebugColorOff = Colours.White;
    public Template? userButton;
    public Grid? root_grid;
    public Node? mud;

    /// <summary>
    /// Buttons by element id. InitUserButton fills it, and EnterLayer looks up a layer's members in
    /// it.
    /// </summary>
    readonly Dictionary<string, Node> m_userButs = [];
    bool m_on;
    /// <summary>
    /// The layer entered last. Closing leaves it alone, so the menu opens again on the same page;
    /// the first is GENERAL.
    /// </summary>
    string m_layer = "";
    bool fodbidDebugTotal, onlyShowDebugOnOptions;

    /// <summary>Armies that the player's side gets from now on cannot be hurt.</summary>
    public static bool combatGodMode { get => S.combatGodMode; private set => S.combatGodMode = value; }

    public void Init()
    {
        // A missing setting counts as false and therefore forbids the menu.
        fodbidDebugTotal = !GameCore.Configuration.GetBool("DebugMenuEnabled", false);
        onlyShowDebugOnOptions = GameCore.Configuration.GetBool("OnlyShowDebugOnOptions", false);
        if (!fodbidDebugTotal)
        {
            mud.OrNone()?.SetLayer(LAYER_WHEN_ALLOWED);
            mud.Show(true);
        }
        ApplyPermission();
    }

    public void OnButtonMenuDebugClick()
    {
        m_on = !m_on;
        SetDebugMenus(m_on);
    }

    public void SetDebugMenus(bool on)
    {
        if (on)
        {
            // Goes through the layer's own element, which calls EnterLayer with its members. An
            // unknown layer shows nothing.
            GameUserDefineDebugMenu.GetElement(m_layer)?.Progress(this);
            return;
        }
        GridChildVisual(false);
        FilterSort(false);
    }

    public void OnUserButtonClick(string id)
    {
        if (id != "") GameUserDefineDebugMenu.GetElement(id)?.Progress(this);
    }

    public void EnterLayer(string layer, IReadOnlyCollection<string> eles)
    {
        // Everything is hidden first, or the buttons of the page before would stay among the new
        // ones.
        GridChildVisual(false);
        m_layer = layer;
        foreach (var id in eles) m_userButs.GetValueOrDefault(id).Show(true);
        FilterSort(true);
    }

    public void OnButtonHideMe()
    {
        // Cleared as well, or the first click after ShowDebugButton would only close a menu that
        // is closed already.
        m_on = false;
        SetDebugMenus(false);
        buttonDebug.Show(false);
    }

    public void ShowDebugButton()
    {
        buttonDebug.Show(true);
    }

    public void QuitGame() => GameCore.Restart();

    protected override void OnCreated()
    {
        GameUI.OnDialogOpened += HandleOnDialogOpened;
        GameUI.OnDialogClosed += HandleOnDialogClosed;
        buttonDebug.OrNone()?.OnClick.Add(OnButtonMenuDebugClick);
    }

    protected override void OnEnabled() => ApplyPermission();

    protected override void OnFirstFrame()
    {
        // The elements must be read before InitUserButton walks through them.
        GameUserDefineDebugMenu.Init();
        InitUserButton();
        GridChildVisual(false);
        FilterSort(false);
        mud.OrNone()?.SetLayer(LAYER_AT_START);
    }

    protected override void OnDestroyed()
    {
        // Stands before the early return, so the shared flag is cleared even while the game quits
        // and does not outlast the menu.
        combatGodMode = false;
        if (GameCore.IsQuiting) return;
        GameUI.OnDialogOpened -= HandleOnDialogOpened;
        GameUI.OnDialogClosed -= HandleOnDialogClosed;
    }

    void ApplyPermission()
    {
        if (fodbidDebugTotal) mud.Show(false);
        CheckForVisibility();
    }

    void CheckForVisibility()
    {
        // Acts only when the menu is confined to the options dialog; otherwise the node's
        // visibility stays as it was.
        if (!fodbidDebugTotal && onlyShowDebugOnOptions) mud.Show(GameUI.GetCurDialogName() == OPTIONS);
    }

    void HandleOnDialogOpened(string? dialog, string args) => CheckForVisibility();

    void HandleOnDialogClosed(string? dialog, string args) => CheckForVisibility();

    void InitUserButton()
    {
        foreach (var element in GameUserDefineDebugMenu.Elements)
        {
            // Buttons for layers go into the root grid and the others under this node. An element
            // for which no button can be made is passed over and gets no entry.
            if (userButton?.Make(element.IsLayer ? root_grid!.Node : Node) is not { } made) continue;
            made.Name = "ub_" + element.Id;
            made.Get<GameUserDefineDebugButton>()!.Regeister(element.Id, this);
            m_userButs[element.Id] = made;
        }
        m_layer = GENERAL;
    }

    void GridChildVisual(bool on)
    {
        foreach (var button in Node.Children) button.Active = on;
        foreach (var button in root_grid.OrNone()?.Node.Children ?? []) button.Active = on;
    }

    /// <summary>
    /// Neither filters nor sorts: it colours the menu's button by its state and has both grids
    /// arranged anew.
    /// </summary>
    void FilterSort(bool on)
    {
        buttonDebug.OrNone()?.NormalColor = on ? buttonDebugColorOn : buttonDebugColorOff;
        Call(nameof(GridReposition));
    }

    void GridReposition()
    {
        Node.Get<Grid>()?.Reposition();
        root_grid.OrNone()?.Reposition();
    }
}
