/*
 * Wraps the library's heap and enters each value as its own priority, so CompareTo alone decides
 * the order, and equal values leave in no fixed order.
 */
namespace Framework.DataStructure;

/// <summary>Serves the smallest element first.</summary>
public class PriorityQueue<T>(int capacity = 0) where T : IComparable<T>
{
    readonly System.Collections.Generic.PriorityQueue<T, T> queue = new(capacity);

    public int Count => queue.Count;
    public T? Peek() => queue.TryPeek(out var first, out _) ? first : default;
    public void Enqueue(T value) => queue.Enqueue(value, value);
    public T? Dequeue() => queue.TryDequeue(out var first, out _) ? first : default;
    public void Clear() => queue.Clear();
    /// <summary>
    /// Walks the whole heap and compares with Equals, not with the CompareTo that sets the order.
    /// </summary>
    public bool Contains(T value) => queue.UnorderedItems.Any(item => item.Element.Equals(value));
}
