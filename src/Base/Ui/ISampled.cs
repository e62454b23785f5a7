/// <summary>A window that shows nothing useful without a call of its own. Pictures and tests open it with something in it.</summary>
public interface ISampled
{
    static abstract void OpenSample();
}
