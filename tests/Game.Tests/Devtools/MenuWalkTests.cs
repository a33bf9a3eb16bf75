namespace Quarnel.Tests;

public sealed class MenuWalkTests : DeveloperTest
{
    protected override bool HasCommands => true;

    [Fact]
    public void Discover()
    {
        Game.Given(static player => player.AtRoadsEnd());
        Begin();
        Log.Least = LogKind.Info;
        var log = new List<string>();
        Log.OnMessage += (text, _, kind) => log.Add($"{kind}: {text}".Split('\n')[0]);
        using var output = new StreamWriter("/tmp/menu.txt") { AutoFlush = true };
        Game.Step(300);
        ComeHome();
        Game.Click("debugButton");
        Game.Step(3);
        var core = GameCore.Instance;
        string[] restarts = ["Restart", "Reset town", "Log out", "Tutorial", "Intro again", "Memory class", "Asset format", "Crash", "Hide menu", "Map sketch"];
        foreach (var page in GameUserDefineDebugMenu.Elements.Where(static element => element.IsLayer).ToList())
        {
            var records = ResMap.RegexGetArray(BuiltIn.Load<TextAsset>("debug_menu_config")!.Text).ConvertAll(ResMap.LoadFrom);
            foreach (var id in records.First(record => record.GetStr("id") == page.Id).GetStr("member").Split('/').Where(id => id[0] != '<' && !restarts.Contains(id)))
            {
                try
                {
                    if (GameCore.Instance != core || GameUI.CurrentScreen != "Manor")
                    {
                        output.WriteLine("   (anew)");
                        if (GameCore.Instance == core) GameCore.Restart();
                        Game.Until(() => GameCore.Instance != core);
                        Game.UntilCity();
                        core = GameCore.Instance;
                        Game.Step(300);
                        ComeHome();
                        Log.Least = LogKind.Info;
                        Game.Click("debugButton");
                        Game.Step(3);
                    }
                    if (!GameUI.Objects!.Node.GetAllDown<GameUserDefineDebugButton>(inactiveToo: true).Exists(button => button.Node.Name == "ub_" + id && button.Node.ActiveInScene))
                    {
                        Game.Click("ub_" + page.Id);
                        Game.Step(3);
                    }
                    log.Clear();
                    Game.Click("ub_" + id);
                    Game.Step(45);
                    output.WriteLine($"{page.Id} {id}: screen {GameUI.CurrentScreen}, dialog {GameUI.GetCurDialogName()}, idle {GameUI.IsIdle} visible {GameUI.IsVisible}");
                    foreach (var line in log.Where(line => !line.Contains("RequestServer")).Take(12)) output.WriteLine("      " + line[..Math.Min(line.Length, 200)]);
                    ComeHome();
                }
                catch (Exception e) { output.WriteLine($"!!! {page.Id} {id}: {e.Message.Split('\n')[0]}"); ComeHome(); }
            }
        }
    }

    void ComeHome()
    {
        GamePanelLog.Visible = false;
        GameUI.ChangeUIStatus(true);
        for (var tries = 0; tries < 40 && !(GameUI.CurrentScreen == "Manor" && GameUI.IsIdle && !GameUI.IsAnyDialogOpened); tries++)
        {
            Game.Step(10);
            if (!GameUI.IsIdle) continue;
            if (GameUI.IsAnyDialogOpened) foreach (var dialog in GameUI.Objects!.OpenDialogs.ToList()) GameUI.CloseDialog(dialog.name);
            else if (GameUI.CurrentScreen != "Manor")
            {
                ClientContext.Instance.SwitchOut(ContextNodeType.Manor);
                Game.Step(10);
                if (GameUI.CurrentScreen != "Manor" && GameUI.IsIdle) GameUI.SwitchScreen("Manor");
            }
        }
        Game.Step(30);
    }
}
