namespace Framework.DataStructure;

public class CircleLinkedNode<T>(T value)
{
    public CircleLinkedNode<T>? Next;
    public CircleLinkedNode<T>? Previous;
    public T Value = value;
}

/// <summary>A ring of nodes with a head and a tail. What is put between the two becomes the tail.</summary>
public class CircleLinkedList<T>
{
    public CircleLinkedNode<T>? headNode { get; private set; }
    public CircleLinkedNode<T>? tailNode { get; private set; }
    public int Count { get; private set; }

    /// <summary>The node at a position counted from the head, or null.</summary>
    public CircleLinkedNode<T>? this[int findIndex]
    {
        get
        {
            if (findIndex < 0 || findIndex >= Count)
                return null;
            var node = headNode;
            while (findIndex-- > 0)
                node = node!.Next;
            return node;
        }
    }

    public void Add(T data)
    {
        if (tailNode != null)
        {
            InsertNext(tailNode, data);
            return;
        }
        headNode = tailNode = new(data);
        Count = 1;
    }

    public void InsertNext(CircleLinkedNode<T> posNode, T insertData)
    {
        // A single node has no neighbours yet: it is its own.
        var next = posNode.Next ?? posNode;
        var node = new CircleLinkedNode<T>(insertData) { Previous = posNode, Next = next };
        posNode.Next = next.Previous = node;
        if (posNode == tailNode)
            tailNode = node;
        Count++;
    }

    public void InsertPrevious(CircleLinkedNode<T> posNode, T insertData) => InsertNext(posNode.Previous ?? posNode, insertData);

    public void Remove(CircleLinkedNode<T>? removeNode)
    {
        if (removeNode == null || Count == 0)
            return;
        if (removeNode == headNode)
            headNode = Count == 1 ? null : removeNode.Next;
        if (removeNode == tailNode)
            tailNode = Count == 1 ? null : removeNode.Previous;
        if (removeNode.Previous != null)
            removeNode.Previous.Next = removeNode.Next;
        if (removeNode.Next != null)
            removeNode.Next.Previous = removeNode.Previous;
        removeNode.Next = removeNode.Previous = null;
        Count--;
    }
}
