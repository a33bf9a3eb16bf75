namespace Quarnel;

/// <summary>Goes home from a developer's scene.</summary>
public sealed class ButtonTestEnterManor : Component
{
    void OnClick() => ClientControl.Instance?.ChangeGameMode(GameMode.GAMEMODE_MANOR, true, null);
}

/// <summary>The same, but out of no battle.</summary>
public sealed class ButtonEnterManor : Component
{
    /// <summary>For a question whether to leave a battle.</summary>
    public void OnLeaveBattle(bool confirm)
    {
        if (confirm) Go();
    }

    void OnClick()
    {
        if (ClientControl.Instance?.GameMode != GameMode.GAMEMODE_BATTLE) Go();
    }

    static void Go() => ClientControl.Instance?.ChangeGameMode(GameMode.GAMEMODE_MANOR, true, null);
}

/// <summary>Sends a message to whatever stands round it.</summary>
public sealed class ButtonTestDebug : Component
{
    public string clickMessage = "";

    void OnClick()
    {
#pragma warning disable RS0030 // the layout says what to send
        if (Node.SendUp(clickMessage) == 0) Log.Error($"Nobody hears \"{clickMessage}\".");
#pragma warning restore RS0030
    }
}

/// <summary>Switches between the town and the view of its buildings.</summary>
public sealed class ButtonHeroTests : Component
{
    public enum HeroTests { HeroView, BuildingView }

    public HeroTests m_option;

    void OnClick()
    {
        if (m_option == HeroTests.BuildingView) BuildingBehavior.showBuildingView = !BuildingBehavior.showBuildingView;
    }
}

/// <summary>A ground behind the hero's view that waits to be switched on.</summary>
public sealed class ButtonDebugHeroViewBackground : Component
{
    sealed class Shared { public Node? plane; }

    public static Node? plane => World.State<Shared>().plane.OrNone();

    protected override void OnCreated()
    {
        World.State<Shared>().plane = Node;
        Node.Active = false;
    }
}

/// <summary>A building that can be broken and mended.</summary>
public sealed class TestBuildingDamage : Component
{
    public Renderer? targetRenderer;
    public Material?[] initialMaterials = [], damagedMaterials = [];
    public Node? damagedEffect;

    Node? m_damagedEffect;

    public void OnDamage()
    {
        if (targetRenderer != null) targetRenderer.Shared = damagedMaterials;
        if (m_damagedEffect != null || damagedEffect == null) return;
        m_damagedEffect = damagedEffect.Copy(Node);
        m_damagedEffect.Position = Node.Position;
        m_damagedEffect.Rotation = damagedEffect.Rotation;
    }

    public void OnRecover()
    {
        if (targetRenderer != null) targetRenderer.Shared = initialMaterials;
        Node.Destroy(m_damagedEffect);
        m_damagedEffect = null;
    }
}

/// <summary>What these were to do is not decided yet, and a click says so.</summary>
public abstract class ButtonUndecided : Component
{
    void OnClick() => Assert.Todo("Need implementation");
}

public sealed class ButtonTestAbility : ButtonUndecided;
public sealed class ButtonEnterWorldT1 : ButtonUndecided;
public sealed class ButtonEnterWorldT2 : ButtonUndecided;
