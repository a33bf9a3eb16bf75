namespace Quarnel.Engine;

/// <summary>The numbers of a picture or a mesh. Once the graphics card has them the window may let go of them here, and reads them back for whoever asks after all.</summary>
sealed class Numbers<T>(T[]? numbers)
{
    T[]? m_numbers = numbers;
    Func<T[]>? m_readBack;

    public T[]? All { get => m_numbers ??= m_readBack?.Invoke(); set => m_numbers = value; }

    public void LetGo(Func<T[]> readBack)
    {
        m_readBack = readBack;
        m_numbers = null;
    }
}
