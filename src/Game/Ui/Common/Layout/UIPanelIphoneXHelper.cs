namespace Quarnel;

/// <summary>Carries the distance that panels would keep from a rounded screen's sides. Layouts see to it themselves.</summary>
public sealed class UIPanelIphoneXHelper : Component
{
    public const float SCREEN_IPHONEX_RATIO = 2436f / 1125;

    [Authored] int m_offsetX = 50;
    bool m_changed;

    protected override void OnEnabled() => m_changed = false;

    protected override void OnFirstFrame() => m_changed = true;
}

public sealed class CameraRectSet : Component;
