namespace TMatch;

/// <summary>The template that a view is made from.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class AssetAddressAttribute(string address) : Attribute
{
    public string assetAddress => address;
}

/// <summary>
/// Puts a part of the view's template into a field, or lets a button call a method: by its path, or by its name alone. Such a method
/// is internal, or the build would take it for unused.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Method)]
public sealed class ComponentBinderAttribute(string path, string parentName = "") : Attribute
{
    public string mPath => path;
    public string mParent => parentName;
}
