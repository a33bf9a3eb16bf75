namespace Quarnel;

/// <summary>What is seen and heard when a commander vanishes, and when he is back.</summary>
public sealed class HideFXs : Component
{
    public string m_vanishFX = "", m_vanishSound = "";
    public string m_appearFX = "", m_appearSound = "";

    public void PlayVanishFXs() => Play(m_vanishFX, m_vanishSound);

    public void PlayAppearFXs() => Play(m_appearFX, m_appearSound);

    void Play(string effect, string sound)
    {
        FXMgr.PlayFX(effect, Node.Position, default);
        if (sound != "") SoundMgr.PlayRandom(sound, SoundMgr.GetAudioSource(SoundMgr.k_commonMagic), loop: false);
    }
}
