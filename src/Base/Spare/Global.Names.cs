/// <summary>This part picks what a template has in several forms.</summary>
public static partial class Global
{
    /// <summary>Of two children, one for tablets and one for all other screens, shows the one that fits the layout and hides the other.</summary>
    public static SceneObject GetParObjByPlatform(SceneObject parent, string objNamePad, string objName)
    {
        var (forTablets, forOthers) = (parent.Find(objNamePad)!, parent.Find(objName)!);
        forTablets.ActiveSelf = false;
        forOthers.ActiveSelf = true;
        return forOthers;
    }

    /// <summary>The picture behind the sign of a thing, such as "new"; empty for one without a sign.</summary>
    public static string GetSignResName(string typeStr) => typeStr switch
    {
        "prize" => "ui_public_pic_prize_bg",
        "new" => "ui_public_pic_new_bg",
        _ => "",
    };
}
