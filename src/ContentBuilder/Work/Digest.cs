using System.Security.Cryptography;
using System.Text;

namespace Willowmend.ContentBuilder;

/// <summary>A short text that stands for a long one, or for bytes: it changes whenever they do.</summary>
static class Digest
{
    internal static string Of(string text) => Of(Encoding.UTF8.GetBytes(text));
    internal static string Of(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes));
}
