namespace QV.Proxy;

public sealed class TestRequestVO : RequestBaseVO
{
    /// <summary>Test number.</summary>
    public int id;
}

public sealed class TestResponseVO : ResponseBaseVO
{
    /// <summary>Test rows.</summary>
    [Always]
    public TestItemVO[] list = null!;
}

public sealed class TestItemVO
{
    /// <summary>Test number.</summary>
    public int id;

    /// <summary>Name shown.</summary>
    public string name = "--";

    /// <summary>Test value.</summary>
    public float value;
}
