namespace QV.Proxy;

public sealed partial class UCostume3dDO
{
    /// <summary>Changes the "new" mark at once. The server's value follows with a later answer.</summary>
    public void SetNew(int value) => VO.is_new = value;
}
